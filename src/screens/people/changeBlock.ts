import { defaultError } from '@/core/dialogs/alerts';
import { watchErrorShown } from '@/core/dialogs/lastErrorShown';
import { isRefusal, type RequestResult } from '@/core/requests/RequestResult';
import { watchUser } from '@/core/store/session';
import * as APIManager from '@/services/APIManager';
import * as AppManager from '@/services/AppManager';

export const blocked = 'This user has been blocked!';

/**
 * Reports a failure even after the page has closed, so the user never believes that a failed block
 * worked.
 */
async function changeBlock(userID: number, isUnblocked: boolean): Promise<RequestResult> {
  const wasErrorShown = watchErrorShown();
  const isSameUser = watchUser();
  const outcome = await APIManager.blockUnblockUserWithUserID(userID, isUnblocked);
  if (outcome.ok || !isSameUser()) return outcome;

  const failure = `This user could not be ${isUnblocked ? 'unblocked' : 'blocked'}.`;
  if (isRefusal(outcome)) AppManager.showAlert('This user no longer exists!');
  else if (!wasErrorShown()) AppManager.showAlert(`${failure} ${defaultError}`);
  return outcome;
}

export const block = (userID: number) => changeBlock(userID, false);
export const unblock = (userID: number) => changeBlock(userID, true);
