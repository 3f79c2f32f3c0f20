import type { ImageRequireSource } from 'react-native';
import type { userTypes } from '@/core/constants/server';
import { images } from '@/ui_kit/images/ImageRegistry';

export type UserType = keyof typeof userTypes;

/** Each step's dot in the progress bar, and its analytics event. */
const steps = {
  account: [1, 'Onboarding: Create Account'],
  names: [2, 'Onboarding: Introduce yourself'],
  userType: [2, 'Onboarding: Which one best describes you?'],
  claim: [2, 'Onboarding: Claim Podcasts'],
  indie: [2, 'Onboarding: Indie podcaster'],
  contactsPermission: [3, 'Onboarding: Allow Contacts'],
  contacts: [3, 'Onboarding: People You Know'],
  suggestions: [3, 'Onboarding: People We recommend'],
  interests: [4, 'Onboarding: Select Your Interests'],
  notifications: [5, 'Onboarding: Allow notifications'],
} as const;

type StepName = keyof typeof steps;

export interface SignUpPage {
  /** The key in `tables` that the page belongs to. */
  userType: UserType;
  pageIndex: number;
  progressIndex: number;
  renderComponentId: StepName;
  /** The page that "Skip" opens. Undefined if the page can't be skipped. */
  skipToIndex?: number;
  progressIcon: ImageRequireSource;
  /** The analytics event logged when the page is shown. */
  componentName: string;
}

const icons = {
  account: images['final-images/onboarding/progress-profile-listener.png'],
  profile: images['final-images/onboarding/progress-profile-image.png'],
  claim: images['final-images/onboarding/progress-podcaster-claim.png'],
  listenerPeople: images['final-images/onboarding/progress-listener-bio.png'],
  listenerInterests: require('../../../../final-assets/images/onboarding/progress-listener-influencers.png'),
  listenerBell: images['final-images/onboarding/progress-listener-notifications.png'],
  podcasterPeople: images['final-images/onboarding/progress-podcaster-bio.png'],
  podcasterInterests: images['final-images/onboarding/progress-podcaster-influencers.png'],
  podcasterBell: images['final-images/onboarding/progress-podcaster-notifications.png'],
};

type Row = [step: StepName, icon: ImageRequireSource, skipToIndex?: number];

/**
 * The pages by user type and index. "none" covers the steps up to the choice of user type, which
 * creates the account.
 */
const tables: Record<UserType, Record<number, Row>> = {
  none: {
    1: ['account', icons.account],
    2: ['names', icons.profile],
    3: ['userType', icons.profile],
  },
  listener: {
    4: ['contactsPermission', icons.listenerPeople, 6],
    5: ['contacts', icons.listenerPeople, 6],
    6: ['suggestions', icons.listenerPeople, 7],
    7: ['interests', icons.listenerInterests, 8],
    8: ['notifications', icons.listenerBell],
  },
  podcaster: {
    4: ['claim', icons.claim, 5],
    5: ['indie', icons.claim, 7],
    6: ['contactsPermission', icons.podcasterPeople, 8],
    7: ['contacts', icons.podcasterPeople, 8],
    8: ['suggestions', icons.podcasterPeople, 9],
    9: ['interests', icons.podcasterInterests, 10],
    10: ['notifications', icons.podcasterBell],
  },
};

export function pageOf(userType: UserType, pageIndex: number): SignUpPage {
  const row = tables[userType][pageIndex];
  if (!row) throw new Error(`The sign-up of "${userType}" has no page ${pageIndex}`);
  const [renderComponentId, progressIcon, skipToIndex] = row;
  const [progressIndex, componentName] = steps[renderComponentId];
  return {
    userType,
    pageIndex,
    progressIndex,
    renderComponentId,
    skipToIndex,
    progressIcon,
    componentName,
  };
}
