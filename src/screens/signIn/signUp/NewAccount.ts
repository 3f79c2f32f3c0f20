import { injected } from '@/core/injected';
import type { RequestResult } from '@/core/requests/RequestResult';
import { failureReporter } from '@/core/toast/failureReporter';
import * as APIManager from '@/services/APIManager';
import * as AppManager from '@/services/AppManager';
import type { AccountFields } from './steps/AccountStep';
import type { Names } from './steps/IntroduceYourselfStep';
import type { ChosenType } from './steps/UserTypeStep';

export type SignUpFields = AccountFields & Names & { userType: ChosenType };

/**
 * The one account of a sign-up. Making it takes three requests, and each may fail: `save` goes on
 * from where its last call has stopped, so that there is never a second account.
 */
export class NewAccount {
  /** What the account was made from, or may have been: the answer can get lost on its way back. */
  private sent?: SignUpFields;
  private existence: 'none' | 'unknown' | 'made' = 'none';
  /** Whoever else is signed in on the device is not this account. */
  private token?: string;
  private isPhoneSaved = false;

  /** From here on it is too late for another address or password. */
  get mayExist(): boolean {
    return this.existence !== 'none';
  }

  async save(fields: SignUpFields): Promise<RequestResult> {
    const login = await this.make(fields);
    if (!login || !(await this.signIn(login))) return { ok: false };
    return this.updateProfile(fields, login !== fields);
  }

  /** Gives what the account has been made from, now or earlier. */
  private async make(fields: SignUpFields): Promise<SignUpFields | undefined> {
    if (this.sent && this.existence !== 'made') await this.lookFor(this.sent);
    if (this.existence === 'none') await this.create(fields);
    return this.existence === 'made' ? this.sent : undefined;
  }

  private async create(fields: SignUpFields): Promise<void> {
    const { email, password, username, firstName, lastName, userType } = fields;
    const reply = await APIManager.createNewUser(
      email,
      password,
      username,
      firstName,
      lastName,
      userType,
    );
    if (reply.ok && AppManager.handleDefaultAPIResponse(reply.body)) {
      this.sent = fields;
      this.existence = 'made';
    } else if (!reply.ok && reply.why === 'failed') {
      this.sent = fields;
      await this.lookFor(fields);
    }
  }

  /** The address was free when the sign-up began. */
  private async lookFor({ email }: SignUpFields): Promise<void> {
    const reply = await APIManager.checkUserExists(email);
    const isFree = reply.ok ? reply.body.success : undefined;
    if (isFree === undefined) this.existence = 'unknown';
    else this.existence = isFree ? 'none' : 'made';
  }

  private async signIn({ email, password }: SignUpFields): Promise<boolean> {
    if (this.token && this.token === APIManager.getLoggedInUserAccessToken()) return true;
    const { ok } = await APIManager.loginAndSaveData(email, password);
    if (ok) this.token = APIManager.getLoggedInUserAccessToken();
    return ok;
  }

  /** A user who has come back may have changed their names or their type. */
  private async updateProfile(fields: SignUpFields, hasComeBack: boolean): Promise<RequestResult> {
    // One that was made before the sign-in would take the user for somebody else.
    const reportFailure = failureReporter();
    const outcome = await APIManager.updateUserProfile.ask({
      ...(!this.isPhoneSaved && {
        country_code: fields.phoneCountryCode,
        phone_number: fields.phoneNumber,
      }),
      ...(hasComeBack && {
        user_type: fields.userType,
        first_name: fields.firstName,
        last_name: fields.lastName,
        username: fields.username,
      }),
    });
    if (!outcome.ok) {
      reportFailure();
      return outcome;
    }

    this.isPhoneSaved = true;
    // Both records of the user were read at the join, before this change.
    injected.loadOwnProfile();
    APIManager.getUserProfileInfo(APIManager.getLoggedInUserId());
    return outcome;
  }
}
