import { device } from '@/platform/device';
import { platformIsIOS } from '../device/window';
import { settings } from '../settings';

/** Title of every alert, and part of share texts. */
export const appName = 'Sonavera';
export const currentAppVersion = device.appVersion;

/** Sent to the hosts of audio: some refuse the phone's own. */
export const playerUserAgent = `Sonavera.${platformIsIOS() ? 'iOS' : 'Android'} / ${currentAppVersion}`;

export const appstoreURL = settings.appstoreURL;
export const playstoreURL = settings.playstoreURL;
export const twitterClientID = settings.twitterClientID;
export const twitterClientSecret = settings.twitterClientSecret;
export const firebaseSenderID = settings.pushSenderID;

// Not used by the app yet.

export const sonaveraTeamUserIDs = settings.teamUserIDs.split(',').filter(Boolean).map(Number);
