import { StyleSheet } from 'react-native';
import type { NavigationHandle } from '@/core/navigation';
import { CorValues } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { ScreenWrapper } from '@/ui_kit/frames/ScreenWrapper';
import { images } from '@/ui_kit/images/images';
import { EmptyState } from '@/ui_kit/lists/EmptyState';
import { RowPlaceholders } from '@/ui_kit/lists/placeholders';
import { RowList } from '@/ui_kit/lists/RowList';
import { HomeTabBar } from '../tabBar/HomeTabBar';
import type { Row } from './entries';
import { type FullList, fullLists } from './fullLists';
import { LibraryListRow } from './LibraryListRow';
import { openKnownItem } from './open';
import { useFullList } from './useFullList';

interface Props {
  navigation: NavigationHandle;
}

export const AllContinueListensPage = (props: Props) => (
  <FullListPage {...props} list={fullLists.continueListening} />
);
export const AllBookmarksPage = (props: Props) => (
  <FullListPage {...props} list={fullLists.bookmarks} />
);
export const AllLatestEpisodesPage = (props: Props) => (
  <FullListPage {...props} list={fullLists.latestEpisodes} />
);
export const AllMyShowsPage = (props: Props) => (
  <FullListPage {...props} list={fullLists.subscriptions} />
);
export const AllRecommendationsPage = (props: Props) => (
  <FullListPage {...props} list={fullLists.recommendations} />
);
export const AllToReviewEpisodesPage = (props: Props) => (
  <FullListPage {...props} list={fullLists.episodesToRate} />
);
export const AllReviewedEpisodesPage = (props: Props) => (
  <FullListPage {...props} list={fullLists.reviewed} />
);

const openCached = ({ item }: Row, navigation: NavigationHandle) =>
  item && openKnownItem(item, navigation);

function FullListPage({ list, navigation }: Props & { list: FullList }) {
  const { heading, emptyHeading, hasTabBar, open = openCached } = list;
  const { rows, loadStatus, removeRow } = useFullList(list);
  const back = {
    icon: images['final-images/ic_back.png'],
    func: () => AppManager.goBackPage(1, navigation),
  };
  return (
    <>
      <ScreenWrapper headerTitle={heading} leftButton={back}>
        <RowList
          loadStatus={loadStatus}
          empty={<EmptyState heading={emptyHeading} style={styles.empty} />}
          failure="This list could not be loaded."
          keyOf={({ key }) => key}
          placeholder={
            <RowPlaceholders
              isRound
              count={10}
              rowStyle={styles.placeholder}
              size={CorValues.searchResultPicSize}
            />
          }
          renderRow={(row) => (
            <LibraryListRow
              {...row.content}
              buttonPressed={removeRow && (() => removeRow(row))}
              buttonTitle="Remove"
              itemPressed={() => open(row, navigation)}
            />
          )}
          rows={rows}
        />
      </ScreenWrapper>
      {hasTabBar && <HomeTabBar navigation={navigation} />}
    </>
  );
}

const styles = StyleSheet.create({
  empty: { paddingHorizontal: CorValues.doublePadding },
  placeholder: { gap: CorValues.padding, paddingVertical: CorValues.padding },
});
