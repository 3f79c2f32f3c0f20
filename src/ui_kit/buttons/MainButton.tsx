import { colours, type TextStyleKey } from '@/core/theme';
import { PillButton, type PillColours, pillColours } from './PillButton';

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
  const current = canContinue ? { ink, border } : waiting(darkMode);
  return (
    <PillButton
      colours={darkMode ? filled(current) : outlined(current)}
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

type ButtonColours = Pick<Props, 'ink' | 'border'>;

const waiting = (darkMode: boolean): ButtonColours => ({
  ink: colours.buttonInactiveGrey,
  border: darkMode ? colours.white : colours.buttonInactiveGrey,
});

const filled = ({ ink, border }: ButtonColours) => pillColours(ink, colours.white, border);

const outlined = ({ ink, border }: ButtonColours): PillColours => ({
  ...pillColours(colours.white, ink, border),
  spinner: colours.buttonGrey,
});
