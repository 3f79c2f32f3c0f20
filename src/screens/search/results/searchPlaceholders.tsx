import { StyleSheet, View } from 'react-native';
import { CommonStyles } from '@/ui_kit/CommonStyles';
import { Placeholders, RowPlaceholders, TilePlaceholders } from '@/ui_kit/lists/placeholders';
import { Placeholder } from '@/ui_kit/loading/Placeholder';
import { resultRow } from '../SearchResultStyles';

export const SuggestionPlaceholders = () => (
  <Placeholders count={15} label="Searching">
    <Placeholder height={18} style={styles.suggestion} width="90%" />
  </Placeholders>
);

export const SectionPlaceholders = () => (
  <>
    <HeadingPlaceholder />
    <TilePlaceholders />
    <HeadingPlaceholder />
    <ResultPlaceholders count={1} />
  </>
);

const HeadingPlaceholder = () => (
  <View style={CommonStyles.sectionHeading}>
    <Placeholder height={20} width={140} />
    <Placeholder height={16} width={60} />
  </View>
);

export const ResultPlaceholders = ({ count }: { count: number }) => (
  <RowPlaceholders count={count} rowStyle={styles.row} />
);

const styles = StyleSheet.create({
  suggestion: { alignSelf: 'center', marginVertical: 15 },
  row: { ...resultRow, paddingVertical: 15 },
});
