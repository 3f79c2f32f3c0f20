import type { ImageRequireSource } from 'react-native';
import type { userTypes } from '@/core/constants/server';
import { images } from '@/ui_kit/images/images';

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
  /** The step that the page shows. */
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

type Row = [step: StepName, icon: ImageRequireSource, skipTo?: StepName];

/**
 * The steps in order, each with the step that "Skip" opens. "none" ends with the choice of user
 * type, which creates the account.
 */
const tables: Record<UserType, Row[]> = {
  none: [
    ['account', icons.account],
    ['names', icons.profile],
    ['userType', icons.profile],
  ],
  listener: [
    ['contactsPermission', icons.listenerPeople, 'suggestions'],
    ['contacts', icons.listenerPeople, 'suggestions'],
    ['suggestions', icons.listenerPeople, 'interests'],
    ['interests', icons.listenerInterests, 'notifications'],
    ['notifications', icons.listenerBell],
  ],
  podcaster: [
    ['claim', icons.claim, 'indie'],
    ['indie', icons.claim, 'contacts'],
    ['contactsPermission', icons.podcasterPeople, 'suggestions'],
    ['contacts', icons.podcasterPeople, 'suggestions'],
    ['suggestions', icons.podcasterPeople, 'interests'],
    ['interests', icons.podcasterInterests, 'notifications'],
    ['notifications', icons.podcasterBell],
  ],
};

export function pageOf(userType: UserType, pageIndex: number): SignUpPage {
  const table = tables[userType];
  // The pages of a user type continue the numbers of "none".
  const firstIndex = userType === 'none' ? 1 : tables.none.length + 1;
  const row = table[pageIndex - firstIndex];
  if (!row) throw new Error(`The sign-up of "${userType}" has no page ${pageIndex}`);
  const [renderComponentId, progressIcon, skipTo] = row;
  const [progressIndex, componentName] = steps[renderComponentId];
  return {
    userType,
    pageIndex,
    progressIndex,
    renderComponentId,
    skipToIndex: skipTo && firstIndex + table.findIndex(([step]) => step === skipTo),
    progressIcon,
    componentName,
  };
}
