import { View } from 'react-native';
import { Text } from '@/core/text/Text';
import { colours, textStyle } from '@/core/theme';
import { ContinueButton } from '@/ui_kit/buttons/ContinueButton';
import { NextButton } from '@/ui_kit/buttons/NextButton';
import { PressScaleButton } from '@/ui_kit/buttons/PressScaleButton';
import { ToggleSwitch } from '@/ui_kit/buttons/ToggleSwitch';
import { TwoButtonFooter } from '@/ui_kit/buttons/TwoButtonFooter';
import { TwoOptionToggle } from '@/ui_kit/buttons/TwoOptionToggle';
import type { Look } from './Look';
import { WithState } from './WithState';

const column = { gap: 12, padding: 16 } as const;
const row = { ...column, alignItems: 'center', flexDirection: 'row' } as const;

export const buttons: Look[] = [
  {
    name: 'ContinueButton: waiting, ready, loading; the same in light',
    look: (
      <View style={column}>
        <ContinueButton />
        <ContinueButton canContinue />
        <ContinueButton canContinue loading />
        <ContinueButton buttonText="Delete list" darkMode={false} />
        <ContinueButton buttonText="Delete list" canContinue darkMode={false} />
        <ContinueButton buttonText="Delete list" canContinue darkMode={false} loading />
      </View>
    ),
  },
  {
    name: 'ContinueButton at the foot of a page, with a link and a footer',
    look: (
      <View style={{ height: 200, paddingHorizontal: 16 }}>
        <ContinueButton
          buttonText="Create an account"
          canContinue
          footer={<Text style={textStyle('medium-regular-textGrey')}>Step 1 of 5</Text>}
          onSkip={() => {}}
        />
      </View>
    ),
  },
  {
    name: 'NextButton: waiting, ready, loading; the same in light',
    look: (
      <View style={column}>
        <NextButton />
        <NextButton buttonText="Post" canContinue />
        <NextButton buttonText="Post" canContinue loading />
        <NextButton buttonText="Post" darkMode={false} />
        <NextButton buttonText="Post" canContinue darkMode={false} />
        <NextButton buttonText="Post" canContinue darkMode={false} loading />
      </View>
    ),
  },
  {
    name: 'TwoButtonFooter: as it is, with long titles, loading',
    look: (
      <View style={column}>
        <TwoButtonFooter />
        <TwoButtonFooter cancelTitle="Create new list" createTitle="Add to list" />
        <TwoButtonFooter loading />
      </View>
    ),
  },
  {
    name: 'PressScaleButton: dark, light, in a style of its user',
    look: (
      <View style={column}>
        <PressScaleButton buttonTitle="Filter" />
        <PressScaleButton buttonTitle="Show All" buttonWidth="50%" darkBackground={false} />
        <PressScaleButton
          buttonTitle="Confirm"
          buttonWidth="35%"
          customStyle={{ backgroundColor: colours.yellow, borderWidth: 0 }}
          customTextStyle={textStyle('large-semiBold-black')}
          darkBackground={false}
        />
      </View>
    ),
  },
  {
    name: 'ToggleSwitch: off and on',
    look: (
      <View style={row}>
        {[false, true].map((start) => (
          <WithState key={String(start)} start={start}>
            {(isActive, setActive) => (
              <ToggleSwitch aria-label="Indie only" isActive={isActive} switchPressed={setActive} />
            )}
          </WithState>
        ))}
      </View>
    ),
  },
  {
    name: 'TwoOptionToggle: one selected, none',
    look: (
      <View style={column}>
        <WithState start="followers">
          {(active, setActive) => (
            <TwoOptionToggle
              active={active}
              leftName="followers"
              rightName="following"
              toggle={() => setActive(active === 'followers' ? 'following' : 'followers')}
            />
          )}
        </WithState>
        <TwoOptionToggle leftName="terms of use" rightName="privacy policy" />
      </View>
    ),
  },
];
