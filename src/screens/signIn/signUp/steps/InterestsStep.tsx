/*
 * Holds a multiple choice of interests in local state and sends it to the store as tags. "Next"
 * goes through `useSending`, whose `isSending` drives the button's spinner, and `goToNextScreen`
 * is handed over as the `onSent` callback. The button can be pressed without a selection, which
 * sends an empty list.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { userInterests } from '@/core/constants/labels';
import { dispatch } from '@/core/store';
import { selectUserInterests } from '@/state/account/OnboardingActionCreators';
import { Chips } from '@/ui_kit/buttons/Chips';
import { useSending } from '@/ui_kit/buttons/useSending';
import { clearOfFoot } from '@/ui_kit/frames/FloatingFoot';
import { OnboardingTitle } from '../OnboardingTitle';
import { belowTitle, ListFoot } from '../StepFrame';

/** Lets the user pick any number of interests, or none. */
export function InterestsStep({ goToNextScreen }: { goToNextScreen: () => void }) {
  const [selected, setSelected] = useState<string[]>([]);
  const { isSending, send } = useSending();

  const onNext = () => {
    // Filtering the keys of `userInterests` gives the tags in the order of that table, not in tap
    // order. With keys a, b, c and taps on c, then a, the request carries [a, c].
    const user_interest_tags = Object.keys(userInterests).filter((key) => selected.includes(key));
    send(() => dispatch(selectUserInterests({ user_interest_tags })), { onSent: goToNextScreen });
  };

  return (
    <>
      <ScrollView
        contentContainerStyle={clearOfFoot}
        showsVerticalScrollIndicator={false}
        style={styles.list}
      >
        <OnboardingTitle style={belowTitle} title="Tap your interests to find podcasts & groups" />
        <Chips<string>
          labels={userInterests}
          look="interest"
          onChange={setSelected}
          selected={selected}
        />
      </ScrollView>
      <ListFoot canContinue loading={isSending} onNext={onNext} />
    </>
  );
}

const styles = StyleSheet.create({ list: { flex: 1 } });
