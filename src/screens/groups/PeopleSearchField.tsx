import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { CorValues, colours } from '@/core/theme';
import { SearchField } from '@/ui_kit/fields/SearchField';
import { sharedPictures } from '@/ui_kit/images/sharedPictures';
import { EmptyState } from '@/ui_kit/lists/EmptyState';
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

/** The empty state below a search field, placed high enough that the keyboard doesn't cover it. */
export const EmptyPeopleList = ({ text }: { text: string }) => (
  <EmptyState
    big
    imageBackgroundColour={colours.white}
    imageSource={sharedPictures.noGroups}
    style={styles.note}
    subTitle={text}
  />
);

const styles = StyleSheet.create({
  note: { marginVertical: 50 },
  room: {
    height: searchFieldHeight,
    justifyContent: 'center',
    paddingHorizontal: CorValues.padding,
  },
  cut: { flex: 1, overflow: 'hidden' },
});
