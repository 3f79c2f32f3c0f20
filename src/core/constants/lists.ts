import { keysAsValues } from './keysAsValues';

export const numOfItemsPerPage = 20;
export const numOfItemsToFetchFeedPage = 10;
export const numOfItemsPerPageOnboarding = 21;

/** The rate-the-app counter stops here, and the prompt shows when it has arrived. */
export const maxRatingsSessionCount = 100;

/** Seconds, when the user chose no other length. */
export const defaultSleepTimerTime = 1800;

/** Milliseconds of the sign-up pages' slide. */
export const onboardingAnimationDuration = 500;

/** Played beyond this share of its length, an episode no longer counts as one to continue. */
export const continueListeningCutoffPercentage = 0.95;

/** Width and height, in pixels, of a cropped profile picture. */
export const profileImageSize = 200;

// Variants of the shared rows and fields.
export const userItemCCTypes = keysAsValues('button', 'prompt', 'select', 'description');
export const episodeItemCCType = keysAsValues('button', 'arrow');
export const playingEpisodeCCActions = keysAsValues('submenu', 'delete');
export const textInputIDs = keysAsValues(
  'phone',
  'email',
  'password',
  'firstName',
  'lastName',
  'username',
  'website',
  'bio',
);

export const sonaVeraWhite = 'white';
export const sonaVeraDarkGray = '#383838';
export const sonaVeraBlack = '#000000';
