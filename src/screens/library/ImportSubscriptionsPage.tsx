import { StyleSheet, View } from 'react-native';
import { appName } from '@/core/constants/appInfo';
import { navigablePages } from '@/core/constants/places';
import { CorValues } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { counted } from '@/ui_kit/format/counted';
import { GreyPage } from '@/ui_kit/frames/GreyPage';
import { EmptyState } from '@/ui_kit/lists/EmptyState';
import { RowList } from '@/ui_kit/lists/RowList';
import type { LoadState } from '@/ui_kit/loading/LoadStatus';
import { useLoader } from '@/ui_kit/loading/useLoader';
import { CoverTile } from '@/ui_kit/tiles/CoverTile';
import type { PageProps } from '../page';
import { importShows } from './importShows';

function titleOf(state: LoadState, count: number): string {
  if (state === 'loading') return 'Importing shows...';
  if (state === 'failed') return 'No shows imported';
  return count > 0 ? `Subscribed to ${counted(count, 'show')}` : 'No shows found';
}

const withoutAccess = `Please go to settings to give ${appName} access to the Media library`;
const withoutShows =
  'No shows found in Apple Podcasts, Apple only allows importing shows with at least one downloaded episode';

/** On mount, subscribes to the shows in the device's media library, then lists them. */
export function ImportSubscriptionsPage({ navigation }: PageProps<'ImportSubscriptionsPage'>) {
  const { state, value, loadPage } = useLoader(null, importShows);
  const open = (itunesID: number | string) =>
    AppManager.gotoPage(navigablePages.podcastDetails, { itunesID }, false, navigation);
  return (
    <GreyPage navigation={navigation} title={titleOf(state, value?.shows.length ?? 0)}>
      <RowList
        columns={3}
        loadStatus={{ state, tryAgain: () => loadPage(1) }}
        empty={
          <EmptyState
            big
            heading="Nothing here..."
            subTitle={value?.permissionsDenied ? withoutAccess : withoutShows}
          />
        }
        failure="Your shows could not be imported."
        keyOf={(_, index) => index}
        listContainerStyles={styles.content}
        renderRow={({ itunesID, image, title }) => (
          <View style={styles.cell}>
            <CoverTile coverImage={image} itemID={itunesID} itemPressed={open} mainTitle={title} />
          </View>
        )}
        rows={value?.shows}
      />
    </GreyPage>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: CorValues.halfPadding, paddingTop: CorValues.padding },
  cell: { alignItems: 'center' },
});
