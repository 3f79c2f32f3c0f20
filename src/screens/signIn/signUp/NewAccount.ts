import { injected } from '@/core/injected';
import type { RequestResult } from '@/core/requests/RequestResult';
import { watchSession } from '@/core/store/session';
import { failureReporter } from '@/core/toast/failureReporter';
import * as APIManager from '@/services/APIManager';
import * as AppManager from '@/services/AppManager';
import { countryOfCode } from '@/ui_kit/fields/countries';
import { nationalNumber } from '@/ui_kit/fields/validators';
import type { AccountFields } from './steps/AccountStep';
import type { Names } from './steps/IntroduceYourselfStep';
import type { ChosenType } from './steps/UserTypeStep';

export type SignUpFields = AccountFields & Names & { userType: ChosenType };

/**
 * Creates the account for one sign-up. That takes three requests (create, sign in, update the
 * profile) and each can fail. `save` resumes where its last call stopped, so a retry never creates
 * a second account.
 */
export class NewAccount {
  /**
   * The fields sent in the create request, which may have succeeded even if its response was lost.
   */
  private sent?: SignUpFields;
  private existence: 'none' | 'unknown' | 'made' = 'none';
  /** Tells this account's session from that of another user who is signed in on the device. */
  private isStillSignedIn?: () => boolean;
  private isPhoneSaved = false;

  /** Once true, the email address and password can no longer be changed. */
  get mayExist(): boolean {
    return this.existence !== 'none';
  }

  async save(fields: SignUpFields): Promise<RequestResult> {
    const createdWith = await this.make(fields);
    if (!createdWith || !(await this.signIn(createdWith))) return { ok: false };
    // After a failure the user may go back a step and change their names or user type.
    const mayHaveChanged = createdWith !== fields;
    return this.updateProfile(fields, mayHaveChanged);
  }

  /**
   * Creates the account unless it exists already, and returns the fields that it was created with.
   */
  private async make(fields: SignUpFields): Promise<SignUpFields | undefined> {
    if (this.sent && this.existence !== 'made') await this.checkExistence(this.sent);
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
      await this.checkExistence(fields);
    }
  }

  /**
   * The address was available when the sign-up began, so if it is taken now, our request created
   * it.
   */
  private async checkExistence({ email }: SignUpFields): Promise<void> {
    const reply = await APIManager.checkUserExists(email);
    const isFree = reply.ok ? reply.body.success : undefined;
    if (isFree === undefined) this.existence = 'unknown';
    else this.existence = isFree ? 'none' : 'made';
  }

  private async signIn({ email, password }: SignUpFields): Promise<boolean> {
    if (this.isStillSignedIn?.()) return true;
    const { ok } = await APIManager.loginAndSaveData(email, password);
    if (ok) this.isStillSignedIn = watchSession();
    return ok;
  }

  private async updateProfile(
    fields: SignUpFields,
    mayHaveChanged: boolean,
  ): Promise<RequestResult> {
    // Created after the sign-in, because a reporter stays silent if the signed-in user has changed
    // since.
    const reportFailure = failureReporter();
    const { phoneCountryCode, phoneCountryID = countryOfCode(phoneCountryCode) } = fields;
    const outcome = await APIManager.updateUserProfile.ask({
      ...(!this.isPhoneSaved && {
        country_code: phoneCountryCode,
        phone_number: nationalNumber(fields.phoneNumber, phoneCountryID),
      }),
      ...(mayHaveChanged && {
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
    // Both records of the user were loaded when the socket connected, before this update.
    injected.loadOwnProfile();
    APIManager.getUserProfileInfo(APIManager.getLoggedInUserId());
    return outcome;
  }
}
