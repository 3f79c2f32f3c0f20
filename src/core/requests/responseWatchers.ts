import { watchSession } from '../store/session';

/** Called when a request is sent. The function it returns is called with the response body. */
type Watcher = () => (body: unknown) => void;

/** Lets a slice learn a fact from every response that mentions it, whoever sent the request. */
function responseWatchers() {
  const watchers = new Set<Watcher>();
  return {
    watch(watcher: Watcher): void {
      watchers.add(watcher);
    },
    /**
     * Call when sending a request, and pass the body to the result. Ignored if the user has
     * changed.
     */
    expect(): (body: unknown) => void {
      const isSameUser = watchSession();
      const readers = [...watchers].map((watcher) => watcher());
      return (body) => {
        if (isSameUser()) for (const read of readers) read(body);
      };
    },
  };
}

export const restResponses = responseWatchers();
export const socketResponses = responseWatchers();
