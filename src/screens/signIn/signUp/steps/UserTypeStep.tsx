/*
 * Shows one radio tile per entry of `tiles` and passes the chosen type on when the user continues.
 * The choice lives in local state, while the parent runs the account creation and reports its
 * progress through `creatingAccount`. During that time the tiles are disabled, so the visible
 * choice stays the one that was submitted.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { Touchable } from '@/core/touch/Touchable';
import * as AppManager from '@/services/AppManager';
import { badge } from '@/ui_kit/CommonStyles';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { StepFrame } from '../StepFrame';

/**
 * `as const` keeps the `type` values as literals. `ChosenType` is derived from them, so a new tile
 * here also widens the type that the parent must handle.
 */
const tiles = [
  {
    type: 'listener',
    label: 'Listener',
    backgroundColor: colours.yellow,
    icon: images['final-images/onboarding/listener-icon.png'],
  },
  {
    type: 'podcaster',
    label: 'Podcaster',
    backgroundColor: colours.lightBlue,
    icon: images['final-images/onboarding/podcaster-icon.png'],
  },
] as const;

export type ChosenType = (typeof tiles)[number]['type'];

interface Props {
  onNextPressed: (userType: ChosenType) => void;
  creatingAccount: boolean;
  /**
   * Undefined when there is no earlier choice. Both tiles are then faded, and the button can't
   * continue.
   */
  prevUserType?: ChosenType;
}

/** The choice between listener and podcaster. Continuing from this step creates the account. */
export function UserTypeStep({ onNextPressed, creatingAccount, prevUserType }: Props) {
  // The earlier choice is just the starting value. A later change of the prop doesn't move the
  // selection while the step stays mounted.
  const [userType, setUserType] = useState(prevUserType);

  return (
    <StepFrame
      button={{
        canContinue: userType !== undefined,
        loading: creatingAccount,
        // The check narrows the type, since `onNextPressed` doesn't accept undefined.
        onNext: () => userType && onNextPressed(userType),
      }}
      description="This will help us create your profile."
      title="Which one best describes you?"
    >
      <View role="radiogroup" style={styles.tiles}>
        {tiles.map(({ type, label, backgroundColor, icon }) => (
          <Touchable
            aria-checked={type === userType}
            aria-label={label}
            disabled={creatingAccount}
            key={type}
            onPress={() => setUserType(type)}
            role="radio"
            style={[styles.tile, { backgroundColor }, type !== userType && styles.faded]}
          >
            <ScaledIcon percentHeight={20} percentWidth={25} source={icon} />
            <Text style={textStyle('large-bold-headingBlack')}>{label}</Text>
          </Touchable>
        ))}
      </View>
      <Text aria-live="polite" style={styles.waiting}>
        {creatingAccount && 'Creating your Sonavera account'}
      </Text>
    </StepFrame>
  );
}

/**
 * The fixed height of `waiting` reserves the line for the progress message, so the tiles don't
 * move when it appears.
 */
const styles = StyleSheet.create({
  tiles: {
    alignItems: 'center',
    flexDirection: 'row',
    flexGrow: 1,
    justifyContent: 'space-between',
  },
  tile: badge(AppManager.getPercentageWidth(40)),
  faded: { opacity: 0.4 },
  waiting: {
    ...textStyle('large-medium-headingBlack'),
    height: 22,
    marginTop: CorValues.halfPadding,
    textAlign: 'center',
  },
});
