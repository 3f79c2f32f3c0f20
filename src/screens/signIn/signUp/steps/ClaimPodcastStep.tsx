/*
 * Shows one of two layouts, depending on whether a podcast has been claimed. The search button
 * opens the claiming pages and hands them the state setter, and calling it with true switches this
 * step to the confirmation. Only the confirmation has a "next" button.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { CorValues } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { ContinueButton } from '@/ui_kit/buttons/ContinueButton';
import { StepFrame } from '../StepFrame';

interface Props {
  onNextPressed: () => void;
  navigation: NavigationHandle;
}

/** Opens the pages for claiming a podcast, and shows a confirmation once they report success. */
export function ClaimPodcastStep({ onNextPressed, navigation }: Props) {
  // The setter's name is also the key under which the claiming pages receive it, so renaming it
  // here changes their params.
  const [claimed, podcastVerificationSent] = useState(false);

  const onSearchPodcastPressed = () =>
    AppManager.gotoPage(navigablePages.claimSearch, { podcastVerificationSent }, false, navigation);

  return claimed ? (
    <StepFrame
      button={{ canContinue: true, onNext: onNextPressed }}
      description="Your podcast has been claimed!"
      title="Podcast claimed!"
    />
  ) : (
    <StepFrame
      description="Please search for your show so we can add it to your profile."
      title="Claim your podcast"
    >
      <ContinueButton
        buttonText="Search podcasts"
        canContinue
        onNext={onSearchPodcastPressed}
        style={styles.search}
      />
    </StepFrame>
  );
}

const styles = StyleSheet.create({ search: { marginTop: CorValues.padding } });
