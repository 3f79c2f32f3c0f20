import { watchErrorShown } from '../dialogs/lastErrorShown';
import { unchanged } from '../requests/unchanged';
import { getLoggedInUserAccessToken } from '../store/session';
import { showFailure } from '.';

/**
 * Made when a request leaves, called when it has failed. It keeps quiet where the request's road has
 * spoken already, by a toast or the offline alert, and where whoever asked has signed out.
 */
export function failureReporter(say = showFailure): (message?: string) => void {
  const wasErrorShown = watchErrorShown();
  const isSameUser = unchanged(getLoggedInUserAccessToken);
  return (message) => {
    if (wasErrorShown() || !isSameUser()) return;
    say(message);
  };
}
