import { StyleSheet } from 'react-native';
import type { ID } from '@/core/records/ids';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import { useCached } from '@/server/caches/useCached';
import * as APIManager from '@/services/APIManager';
import { RowList } from '@/ui_kit/lists/RowList';
import { Pending } from '@/ui_kit/loading/Pending';
import { useGrowingRecords } from '@/ui_kit/loading/useGrowingRecords';
import { useRequest } from '@/ui_kit/loading/useRequest';
import { AddSearchResults } from './AddSearchResults';
import { ItemPlaceholders } from './ItemList';
import { episodeItem, type ListItem, playSingleEpisode, rowOf } from './items';
import { ListItemRow } from './ListItemRow';
import { type Picking, usePicking } from './usePicking';

interface Props extends Picking {
  searchInput: string;
}

const reading = { needsComplete: true };

/** Lets the user add a show from the podcast directory, either as a whole or episode by episode. */
export function ShowAddPanel({ itunesID, ...props }: Props & { itunesID: ID }) {
  const info = useRequest(itunesID, () => APIManager.getPodcastInfo.ask(null, itunesID));
  return info.value ? (
    <Show {...props} firstIDs={info.value.episode_ids} podcastID={info.value.podcast_id} />
  ) : (
    <Pending
      loadStatus={info}
      failure="This show could not be loaded."
      placeholder={<ItemPlaceholders />}
    />
  );
}

function Show(props: Props & { podcastID: number; firstIDs: number[] }) {
  const { podcastID, firstIDs, searchInput, ...picking } = props;
  const { isAdded, pick } = usePicking(picking, 2);
  const [record = { id: podcastID }] = useCached('podcastsDataCache', [podcastID], reading);
  const episodes = useGrowingRecords('episodesDataCache', {
    of: podcastID,
    step: 10,
    start: firstIDs,
    ask: (count) => APIManager.getPodcastEpisodeIDs.ask(podcastID, count, false, false),
    idsOf: (answer) => answer.episode_ids,
    isLast: (answer) => answer.last_episode_included,
    reading,
  });
  if (searchInput !== '') {
    return <AddSearchResults {...picking} podcastID={podcastID} searchInput={searchInput} />;
  }

  const show: ListItem = { type: 'podcast', id: podcastID, record };
  const heading = (text: string) => (
    <Text numberOfLines={1} role="heading" style={styles.heading}>
      {text + (record.title ?? '')}
    </Text>
  );
  return (
    <RowList
      loadStatus={episodes}
      empty={null}
      failure="Its episodes could not be loaded."
      header={
        <>
          {heading('Add show - ')}
          <ListItemRow
            {...rowOf(show)}
            actionButtonPressed={() => pick(show)}
            actionButtonType={isAdded(show) ? 'tick' : 'add'}
          />
          {heading('Add episodes - ')}
        </>
      }
      keyOf={({ id }) => id}
      placeholder={<ItemPlaceholders />}
      renderRow={(episode) => {
        const item = episodeItem(episode);
        return (
          <ListItemRow
            {...rowOf(item)}
            actionButtonPressed={isAdded(item) ? undefined : () => pick(item)}
            actionButtonType={isAdded(item) ? 'tick' : 'add'}
            playEpisodePressed={() => playSingleEpisode(episode)}
          />
        );
      }}
      rows={episodes.rows}
    />
  );
}

const styles = StyleSheet.create({
  heading: {
    ...textStyle('headerTitle-bold-black'),
    paddingHorizontal: CorValues.padding,
    paddingVertical: CorValues.halfPadding,
  },
});
