/*
 * Turns a heading, a picture, a list and a look into a page component. The configuration is fixed
 * when the component is created, so navigation is its only prop. On each render the list supplies
 * the rows and their load status, and the look supplies the keys, the drawn rows and the
 * placeholder.
 */
import { StyleSheet } from 'react-native';
import type { NavigationHandle } from '@/core/navigation';
import { CorValues } from '@/core/theme';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { SmallImageHeader } from '@/ui_kit/headers/SmallImageHeader';
import type { PictureSource } from '@/ui_kit/images/AppImage';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { RowList } from '@/ui_kit/lists/RowList';
import type { Look } from './looks/Look';
import { type StoredList, useStoredList } from './storedLists';

interface WholeList<Row> {
  heading: string;
  /** The heading takes two lines. */
  isLong?: boolean;
  picture: PictureSource;
  /**
   * Has the same Row type as the look, so the compiler rejects a look that can't draw these rows.
   */
  list: StoredList<Row>;
  look: Look<Row>;
}

interface Props {
  navigation: NavigationHandle;
}

/** Creates the page component for an entry of `wholeLists.ts`. */
export function wholeListPage<Row>(page: WholeList<Row>) {
  // Each call returns a new component type, so call wholeListPage once per page at module level;
  // during a render it would make React remount the page.
  return ({ navigation }: Props) => <WholeListPage {...page} navigation={navigation} />;
}

/** The full list that a card previews. Shows the rows that the Search tab has loaded. */
function WholeListPage<Row>(props: WholeList<Row> & Props) {
  const { heading, isLong, picture, list, look, navigation } = props;
  // Unlike on a card, look.isShown isn't applied here.
  const { rows, loadStatus } = useStoredList(list);
  return (
    <PageContainer>
      <SmallImageHeader
        hasRule
        headerWidth={isLong ? '65%' : undefined}
        heading={heading}
        imageSource={picture}
        navigation={navigation}
      />
      <RowList
        loadStatus={loadStatus}
        empty={null}
        failure="This list could not be loaded."
        keyOf={look.keyOf}
        listContainerStyles={styles.rows}
        placeholder={<Placeholders count={10}>{look.placeholder}</Placeholders>}
        renderRow={(row) => look.renderEntry(row, navigation)}
        rows={rows}
      />
    </PageContainer>
  );
}

const styles = StyleSheet.create({
  rows: { paddingVertical: CorValues.halfPadding },
});
