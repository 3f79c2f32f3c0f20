import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { dispatch } from '@/core/store';
import { CorValues, colours } from '@/core/theme';
import { clearGroupSearch } from '@/state/discovery/SearchActionCreators';
import { SearchField } from './SearchField';

interface Props {
  /** What is searched, such as "podcasts". */
  active?: string;
  value?: string;
  /** The first one given is kept, so that the input's handler stays the same. */
  onChangeText: (text: string) => void;
  /** With it, the keyboard offers to search. */
  onSearchButtonPressed?: () => void;
  setBorderRadius?: number;
  disableBorderWidth?: boolean;
}

/** The search field of the Search tab; its cross also forgets the groups that were found. */
export function SearchBar({
  active = '',
  value = '',
  onChangeText,
  onSearchButtonPressed,
  setBorderRadius = CorValues.borderRadiusPill,
  disableBorderWidth = false,
}: Props) {
  const [changeText] = useState(() => onChangeText);
  return (
    <SearchField
      onCleared={() => dispatch(clearGroupSearch())}
      placeholder={`Search ${active}`}
      radius={setBorderRadius}
      search={{ text: value, changeText, settle: onSearchButtonPressed }}
      style={[styles.bar, !disableBorderWidth && styles.border]}
    />
  );
}

const styles = StyleSheet.create({
  bar: { marginBottom: 5, marginTop: 15 },
  border: { borderColor: colours.headingBlack, borderWidth: StyleSheet.hairlineWidth },
});
