import { colours, type TextStyleKey } from '@/core/theme';
import { PillButton, pillColours } from './PillButton';

export interface MainButtonProps {
  buttonText?: string;
  onNext?: () => void;
  /** The button is disabled unless this is true. */
  canContinue?: boolean;
  darkMode?: boolean;
  loading?: boolean;
}

interface Props extends MainButtonProps {
  titleStyle: TextStyleKey;
  /** The button's colours while it is enabled. */
  ink: string;
  border: string;
  testID?: string;
}

/** The base of `ContinueButton` and `NextButton`: grey and disabled until `canContinue`. */
export function MainButton({
  buttonText,
  onNext,
  canContinue = false,
  darkMode = true,
  loading = false,
  titleStyle,
  ink,
  border,
  testID,
}: Props) {
  const { buttonGrey, buttonInactiveGrey, white } = colours;
  const colour = canContinue ? ink : buttonInactiveGrey;
  const filled = pillColours(colour, white, canContinue ? border : white);
  const outlined = pillColours(white, colour, canContinue ? border : buttonInactiveGrey);
  return (
    <PillButton
      colours={darkMode ? filled : { ...outlined, spinner: buttonGrey }}
      disabled={!canContinue}
      loading={loading}
      onPress={() => {
        if (!loading) onNext?.();
      }}
      testID={testID}
      title={buttonText || 'Next'}
      titleStyle={titleStyle}
    />
  );
}
