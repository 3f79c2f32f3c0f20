import { getState } from '.';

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
