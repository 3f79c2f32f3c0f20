import { useEffect, useRef, useState } from 'react';
import { FlatList, type HostInstance, type KeyDownEvent, StyleSheet, View } from 'react-native';
import { SafeAreaProvider, SafeAreaView } from 'react-native-safe-area-context';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { Touchable } from '@/core/touch/Touchable';
import { type Country, countries, flagOf } from './countries';

interface Props {
  /** The two-letter code of the selected country. */
  chosen: string;
  onChoose: (country: Country) => void;
  onClose: () => void;
}

const rowHeight = 52;

/** The full-screen list of countries, initially scrolled to the selected country. */
export function CountryList({ chosen, onChoose, onClose }: Props) {
  const position = countries.findIndex(({ cca2 }) => cca2 === chosen);
  const list = useRef<FlatList>(null);
  const [focused, setFocused] = useState(-1);
  // Focus is set in an effect: the modal must first record the focused element, to restore it.
  useEffect(() => setFocused(position), [position]);

  const onKeyDown = (event: KeyDownEvent) => {
    const { key, ctrlKey, metaKey } = event.nativeEvent;
    const index = countryByKey(key, Math.max(focused, 0));
    if (index < 0 || ctrlKey || metaKey) return;
    event.preventDefault();
    list.current?.scrollToIndex({ animated: false, index, viewPosition: 0.5 });
    setFocused(index);
  };

  return (
    <SafeAreaProvider>
      <SafeAreaView style={styles.window}>
        <View style={styles.header}>
          <Text role="heading" style={textStyle('extraLarge-bold-headingBlack')}>
            Country
          </Text>
          <Touchable onPress={onClose} role="button" style={styles.close}>
            <Text style={textStyle('large-semiBold-linkBlue')}>Close</Text>
          </Touchable>
        </View>
        <View onKeyDown={onKeyDown} role="radiogroup" style={styles.list}>
          <FlatList
            data={countries}
            extraData={focused}
            getItemLayout={(_, index) => ({ index, length: rowHeight, offset: rowHeight * index })}
            initialScrollIndex={Math.max(0, position - 3)}
            keyboardShouldPersistTaps="handled"
            keyExtractor={({ cca2 }) => cca2}
            ref={list}
            renderItem={({ item, index }) => (
              <Row
                country={item}
                hasFocus={index === focused}
                isChosen={item.cca2 === chosen}
                onChoose={onChoose}
                onFocus={() => setFocused(index)}
              />
            )}
          />
        </View>
      </SafeAreaView>
    </SafeAreaProvider>
  );
}

/**
 * The index to focus: arrows move by one, a letter finds the next country with that initial; else
 * -1.
 */
function countryByKey(key: string, from: number): number {
  if (key === 'ArrowDown') return Math.min(from + 1, countries.length - 1);
  if (key === 'ArrowUp') return Math.max(from - 1, 0);
  const isMatch = ({ name }: Country) => name[0] === key.toUpperCase();
  const next = countries.findIndex((country, index) => index > from && isMatch(country));
  return next < 0 ? countries.findIndex(isMatch) : next;
}

interface RowProps {
  country: Country;
  hasFocus: boolean;
  isChosen: boolean;
  onChoose: (country: Country) => void;
  onFocus: () => void;
}

function Row({ country, hasFocus, isChosen, onChoose, onFocus }: RowProps) {
  const row = useRef<HostInstance>(null);
  useEffect(() => {
    if (hasFocus) row.current?.focus();
  }, [hasFocus]);

  return (
    <Touchable
      aria-checked={isChosen}
      onFocus={onFocus}
      onPress={() => onChoose(country)}
      ref={row}
      role="radio"
      style={({ pressed }) => [styles.row, (isChosen || pressed) && styles.highlighted]}
    >
      <Text style={styles.flag}>{flagOf(country.cca2)}</Text>
      <Text numberOfLines={1} style={styles.name}>
        {country.name}
      </Text>
      <Text style={textStyle('large-regular-darkIconGrey')}>+{country.callingCode[0]}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  window: { backgroundColor: colours.white, flex: 1 },
  header: {
    alignItems: 'center',
    borderBottomColor: colours.sectionBorderColor,
    borderBottomWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingLeft: CorValues.padding,
  },
  close: { justifyContent: 'center', minHeight: 52, paddingHorizontal: CorValues.padding },
  list: { flex: 1 },
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: 12,
    height: rowHeight,
    paddingHorizontal: CorValues.padding,
  },
  highlighted: { backgroundColor: colours.backgroundGrey },
  flag: { ...textStyle('username-regular-darkIconGrey'), width: 42 },
  name: { ...textStyle('large-medium-headingBlack'), flex: 1 },
});
