import { device } from '@/platform/device';
import { settings } from '../settings';

/** Title of every alert, and part of share texts. */
export const appName = 'Sonavera';
export const currentAppVersion = device.appVersion;

export const appstoreURL = settings.appstoreURL;
export const playstoreURL = settings.playstoreURL;
export const twitterClientID = settings.twitterClientID;
export const twitterClientSecret = settings.twitterClientSecret;
export const firebaseSenderID = settings.pushSenderID;

// Not used by the app yet.

export const sonaveraTeamUserIDs = settings.teamUserIDs.split(',').filter(Boolean).map(Number);
