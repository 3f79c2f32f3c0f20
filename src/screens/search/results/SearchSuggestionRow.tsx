import { Keyboard, StyleSheet } from 'react-native';
import { withPlainQuotes } from '@/core/text/names';
import { Text } from '@/core/text/Text';
import { textStyle } from '@/core/theme';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { resultRow } from '../SearchResultStyles';

interface Props {
  suggestionTitle?: string;
  searchTerm?: string;
  searchSuggestionSelected?: (title: string) => void;
}

/** A show's title with the search term highlighted. */
export function SearchSuggestionRow({
  suggestionTitle = '',
  searchTerm = '',
  searchSuggestionSelected,
}: Props) {
  const choose = () => {
    Keyboard.dismiss();
    searchSuggestionSelected?.(suggestionTitle);
  };
  return (
    <PressArea aria-label={suggestionTitle} onPress={choose} style={styles.row}>
      <ScaledIcon size={0.9} source={images['final-images/search-icon-black.png']} />
      <Text numberOfLines={1} style={styles.title}>
        {splitByTerm(suggestionTitle, searchTerm).map((run, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: text segments have no id
          <Text key={index} style={index % 2 === 1 && styles.match}>
            {run}
          </Text>
        ))}
      </Text>
    </PressArea>
  );
}

/**
 * Splits a title around a term, ignoring case and the shape of quotes. The segments at odd indexes
 * are the matches, as the title has them. An empty term gives a single segment.
 */
export function splitByTerm(title: string, term: string): string[] {
  if (!term) return [title];
  const literally = withPlainQuotes(term).replace(/[.*+?^${}()|[\]\\]/g, '\\$&');
  let end = 0;
  return withPlainQuotes(title)
    .split(new RegExp(`(${literally})`, 'gi'))
    .map(({ length }) => {
      end += length;
      return title.slice(end - length, end);
    });
}

const styles = StyleSheet.create({
  row: { ...resultRow, minHeight: 48 },
  title: { ...textStyle('large-medium-searchTextGrey'), flex: 1 },
  match: textStyle('large-semiBold-headingBlack'),
});
