import { keysAsValues } from './keysAsValues';

export const numOfItemsPerPage = 20;
export const numOfItemsToFetchFeedPage = 10;
export const numOfItemsPerPageOnboarding = 21;

/** The session count at which the rating prompt shows. The counter stops there. */
export const maxRatingsSessionCount = 100;

/** The sleep timer's length in seconds, unless the user chooses another. */
export const defaultSleepTimerTime = 1800;

/** Duration in milliseconds of the slide between sign-up pages. */
export const onboardingAnimationDuration = 500;

/** An episode played beyond this fraction of its length leaves "Continue listening". */
export const continueListeningCutoffPercentage = 0.95;

/** Width and height, in pixels, of a cropped profile picture. */
export const profileImageSize = 200;

// Variants of the shared rows and fields.
export const userItemCCTypes = keysAsValues('button', 'prompt', 'select', 'description');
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

export const sonaVeraDarkGray = '#383838';

// Not used by the app yet.

export const episodeItemCCType = keysAsValues('button', 'arrow');
export const playingEpisodeCCActions = keysAsValues('submenu', 'delete');
export const sonaVeraWhite = 'white';
export const sonaVeraBlack = '#000000';
