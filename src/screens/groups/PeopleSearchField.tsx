import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { CorValues } from '@/core/theme';
import { SearchField } from '@/ui_kit/fields/SearchField';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { Placeholder } from '@/ui_kit/loading/Placeholder';
import { PersonRowPlaceholder } from '@/ui_kit/people/PersonRow';

/** Includes the space around the field. */
export const searchFieldHeight = 68;

export const PeopleSearchField = ({
  search,
}: Pick<ComponentProps<typeof SearchField>, 'search'>) => (
  <View style={styles.room}>
    <SearchField maxLength={100} placeholder="Search for a friend to invite" search={search} />
  </View>
);

/** The loading skeleton of the search field and the people below it. */
export const SearchablePeoplePlaceholder = () => (
  <View style={styles.cut}>
    <View style={styles.room}>
      <Placeholder height={44} radius={8} />
    </View>
    <Placeholders count={6}>
      <PersonRowPlaceholder end={{ height: 40, width: 90 }} />
    </Placeholders>
  </View>
);

const styles = StyleSheet.create({
  room: {
    height: searchFieldHeight,
    justifyContent: 'center',
    paddingHorizontal: CorValues.padding,
  },
  cut: { flex: 1, overflow: 'hidden' },
});
