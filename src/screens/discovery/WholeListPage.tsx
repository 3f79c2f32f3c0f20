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
  /** The heading stands on two lines. */
  isLong?: boolean;
  picture: PictureSource;
  list: StoredList<Row>;
  look: Look<Row>;
}

interface Props {
  navigation: NavigationHandle;
}

/** The page for a row of the table of whole lists. */
export function wholeListPage<Row>(page: WholeList<Row>) {
  return ({ navigation }: Props) => <WholeListPage {...page} navigation={navigation} />;
}

/** All of a list that a card shows the first of, as the search tab has loaded it. */
function WholeListPage<Row>(props: WholeList<Row> & Props) {
  const { heading, isLong, picture, list, look, navigation } = props;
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
        renderRow={(row) => look.draw(row, navigation)}
        rows={rows}
      />
    </PageContainer>
  );
}

const styles = StyleSheet.create({
  rows: { paddingVertical: CorValues.halfPadding },
});
