import { StyleSheet } from 'react-native';
import { colours } from '@/core/theme';
import { sharedPictures } from '@/ui_kit/images/sharedPictures';
import { EmptyState } from '@/ui_kit/lists/EmptyState';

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

const styles = StyleSheet.create({ note: { marginVertical: 50 } });
