import { getLoggedInUserAccessToken } from '../store/session';
import { unchanged } from './unchanged';

/** Called when a request leaves. What it returns is called with the body of the response. */
type Watcher = () => (body: unknown) => void;

/** Lets a slice learn a fact from every response that mentions it, whoever sent the request. */
function responseWatchers() {
  const watchers = new Set<Watcher>();
  return {
    watch(watcher: Watcher): void {
      watchers.add(watcher);
    },
    /** For the sender of a request. A response for a user who has signed out reaches no watcher. */
    expect(): (body: unknown) => void {
      const isSameUser = unchanged(getLoggedInUserAccessToken);
      const readers = [...watchers].map((watcher) => watcher());
      return (body) => {
        if (isSameUser()) for (const read of readers) read(body);
      };
    },
  };
}

export const restResponses = responseWatchers();
export const socketResponses = responseWatchers();
