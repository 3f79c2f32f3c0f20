import { getState } from '.';

/** Who is signed in, as the store holds it; the slices belong to the server client. */
export interface LoginData {
  accessToken: string;
  refreshToken: string;
  /** When the token was received or last extended; the saved store keeps it as ISO-8601 text. */
  tokenRecievedDate: Date | string;
  /** Seconds, counted from `tokenRecievedDate`. */
  tokenExpireTime: number;
}

export const getLoggedInUserAccessToken = (): string | undefined =>
  getState().loginData?.accessToken;

/** Ask only while a profile is loaded. */
export const getLoggedInUserId = (): number | undefined => getState().userProfileData?.id;
