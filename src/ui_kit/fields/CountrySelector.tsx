import { useState } from 'react';
import { Modal, StyleSheet } from 'react-native';
import { useCloseOnUncover } from '@/core/navigation/uncover';
import { Text } from '@/core/text/Text';
import { textStyle } from '@/core/theme';
import { Touchable } from '@/core/touch/Touchable';
import { Portal } from '../frames/Portal';
import { images } from '../images/images';
import { ScaledIcon } from '../images/ScaledIcon';
import { CountryList } from './CountryList';
import { type Country, countries, flagOf } from './countries';

interface Props {
  countryID: string;
  countryCode: string;
  onChoose: (country: Country) => void;
  /** The colour of the underline. */
  ruleColour: string;
}

/** A phone number's country with its calling code; a press opens the list of all countries. */
export function CountrySelector({ countryID, countryCode, onChoose, ruleColour }: Props) {
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  useCloseOnUncover(isOpen, close);
  const name = countries.find(({ cca2 }) => cca2 === countryID)?.name;

  return (
    <>
      <Touchable
        aria-expanded={isOpen}
        aria-label={`Country: ${name}, ${flagOf(countryID)} +${countryCode}`}
        hitSlop={{ top: 20 }}
        onPress={() => setOpen(true)}
        role="button"
        style={[styles.selector, { borderBottomColor: ruleColour }]}
      >
        <Text style={styles.text}>{flagOf(countryID)}</Text>
        <Text style={styles.text}>+{countryCode}</Text>
        <ScaledIcon size={0.7} source={images['final-images/text-input-cc/down-arrow.png']} />
      </Touchable>
      <Portal>
        <Modal animationType="slide" onRequestClose={close} visible={isOpen}>
          <CountryList
            chosen={countryID}
            onChoose={(country) => {
              close();
              onChoose(country);
            }}
            onClose={close}
          />
        </Modal>
      </Portal>
    </>
  );
}

const styles = StyleSheet.create({
  selector: {
    alignItems: 'center',
    borderBottomWidth: 1,
    flexDirection: 'row',
    gap: 6,
    marginRight: 10,
    marginTop: 20,
  },
  text: textStyle('large-semiBold-headingBlack'),
});
