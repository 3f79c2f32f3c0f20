import { getState, type RootState, unchanged } from '.';

/** The signed-in user's tokens. The slices that this file reads are defined in `server/`. */
export interface LoginData {
  accessToken: string;
  refreshToken: string;
  /** When the token was received or last extended. An ISO 8601 string after a restore. */
  tokenRecievedDate: Date | string;
  /** Seconds, counted from `tokenRecievedDate`. */
  tokenExpireTime: number;
}

export const getLoggedInUserAccessToken = (): string | undefined =>
  getState().loginData?.accessToken;

/** Undefined until the user's profile has loaded. */
export const getLoggedInUserId = (): number | undefined => getState().userProfileData?.id;

export const selectIsSignedIn = ({ loginData }: RootState): boolean =>
  Boolean(loginData?.accessToken);

/** Call before a request. The returned check turns false with any sign-out or new sign-in. */
export const watchSession = () => unchanged(getLoggedInUserAccessToken);

/** Like `watchSession`, but compares the user's id: true again once the same user is back. */
export const watchUser = () => unchanged(getLoggedInUserId);
