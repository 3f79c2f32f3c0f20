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
  /** Only the first callback is used, so that the input's handler is stable. */
  onChangeText: (text: string) => void;
  /** If set, the return key is a search key. */
  onSearchButtonPressed?: () => void;
  setBorderRadius?: number;
  disableBorderWidth?: boolean;
}

/** The search field of the Search tab. Its clear button also clears the group results. */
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
