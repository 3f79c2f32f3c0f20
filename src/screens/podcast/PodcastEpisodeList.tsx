import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import type { NavigationHandle } from '@/core/navigation';
import type { ID } from '@/core/records/ids';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { alerts } from '@/platform/alerts';
import { podcastIDOf } from '@/state/catalogue/PodcastActionCreators';
import { subscribeToPodcast } from '@/state/library/subscriptions';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { SearchField } from '@/ui_kit/fields/SearchField';
import { counted } from '@/ui_kit/format/counted';
import { RowList } from '@/ui_kit/lists/RowList';
import { Pending } from '@/ui_kit/loading/Pending';
import { useTipJarPrompt } from '../tips/useTipJarPrompt';
import { bandColour } from './headStyles';
import { PodcastHeader } from './PodcastHeader';
import { ShowEpisode } from './ShowEpisode';
import { EpisodePlaceholders, HeaderPlaceholder } from './ShowPlaceholders';
import { type ShowKey, useShow } from './useShow';
import { useShowSearch } from './useShowSearch';

interface Props {
  showKey: ShowKey;
  /** Called when the user dismisses the "no longer available" alert. */
  onGone: () => void;
  navigation: NavigationHandle;
}

/** The body of a show's page: header, search field and episodes. */
export function PodcastEpisodeList({ showKey, onGone, navigation }: Props) {
  const page = useShow(showKey);
  const search = useShowSearch(page.show?.podcast_id);
  useTipJarPrompt();
  useUnavailableAlert(page.isGone, onGone);

  const { show, loadStatus } = page;
  if (!show && loadStatus.state === 'failed') {
    return <Pending loadStatus={loadStatus} failure="This podcast could not be loaded." />;
  }
  const header = show ? (
    <>
      <PodcastHeader
        navigation={navigation}
        show={show}
        subscribeAction={(isWanted) => subscribe(showKey.id, isWanted)}
      />
      <SearchField
        font="regular-light-headingBlack"
        maxLength={100}
        placeholder="Search Show"
        placeholderColour={colours.buttonGrey}
        search={search.field}
        style={styles.search}
      />
      {!search.isOn && <CountRow count={show.track_count} onUpdate={page.refresh} />}
    </>
  ) : (
    <HeaderPlaceholder />
  );
  const shown = search.isOn
    ? { rows: search.found, loadStatus: search, failure: 'The search didn’t work.' }
    : {
        rows: page.episodes,
        loadStatus,
        failure: 'The episodes could not be loaded.',
        onRefresh: page.refresh,
      };
  return (
    <RowList
      {...shown}
      empty={<Text style={styles.noResults}>No results found...</Text>}
      header={header}
      keyOf={({ episode_id }) => episode_id}
      listContainerStyles={styles.content}
      listStyles={styles.list}
      morePlaceholder={<EpisodePlaceholders />}
      placeholder={<EpisodePlaceholders />}
      renderRow={(episode) => <ShowEpisode episode={episode} />}
    />
  );
}

function useUnavailableAlert(isGone: boolean, onGone: () => void): void {
  const showAlert = useEffectEvent(() =>
    alerts.show({
      title: 'Sorry',
      message: 'This podcast is no longer available',
      buttons: [{ text: 'OK', onPress: onGone }],
    }),
  );
  useEffect(() => {
    if (isGone) showAlert();
  }, [isGone]);
}

const subscribe = (id: ID, isWanted: boolean) =>
  subscribeToPodcast(podcastIDOf(id), String(id), isWanted);

const CountRow = ({ count, onUpdate }: { count?: number; onUpdate: () => void }) => (
  <View style={styles.countRow}>
    <Text style={styles.count}>{count !== undefined && counted(count, 'Episode')}</Text>
    <PressArea hitSlop={12} onPress={onUpdate}>
      <Text style={styles.update}>Update episodes</Text>
    </PressArea>
  </View>
);

const { padding } = CorValues;

const styles = StyleSheet.create({
  list: { backgroundColor: bandColour, flex: 1 },
  content: { backgroundColor: colours.white, paddingBottom: 20 },
  search: { margin: padding },
  countRow: {
    alignItems: 'center',
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingBottom: 6,
    paddingHorizontal: padding,
  },
  count: textStyle('large-semiBold-headingBlack'),
  update: textStyle('large-semiBold-linkBlue'),
  // Aligned to the top, so that the keyboard doesn't cover the message.
  noResults: {
    ...textStyle('extraLarge-regular-headingBlack'),
    flexGrow: 1,
    padding: 20,
    textAlign: 'center',
  },
});
