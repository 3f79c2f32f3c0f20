import { watchErrorShown } from '../dialogs/lastErrorShown';
import { watchSession } from '../store/session';
import { showFailure } from '.';

/**
 * Create this when sending a request, and call the result if it fails. It shows nothing if the
 * request layer has already shown a toast or the offline alert, or if the user has signed out.
 */
export function failureReporter(showError = showFailure): (message?: string) => void {
  const wasErrorShown = watchErrorShown();
  const isSameUser = watchSession();
  return (message) => {
    if (wasErrorShown() || !isSameUser()) return;
    showError(message);
  };
}
