/*
 * Shows a grid of episodes from a source named in the route, loading more as the list grows. The
 * page picks one of three components, since picks, recommendations and plain episodes have
 * different row shapes. Each one pairs a loading hook with a `tileOf` function that maps its rows
 * to the grid's common tile. Presses go to the opener's `onPress`, and the two lists backed by
 * record caches also pass their rows and a way to remove some.
 */
import type { EpisodeGrid as GridParams } from '@/core/navigation/params';
import { dispatch, useSelector } from '@/core/store';
import * as APIManager from '@/services/APIManager';
import { getSonaveraRecommendEpisodes } from '@/state/discovery/SearchActionCreators';
import { GreyPage } from '@/ui_kit/frames/GreyPage';
import { useGrowingList } from '@/ui_kit/loading/useGrowingList';
import { useGrowingRecords } from '@/ui_kit/loading/useGrowingRecords';
import type { PageProps } from '../page';
import { EpisodeGrid } from './EpisodeGrid';

/**
 * Shared by all three sources. The first request asks for 15 items.
 */
const step = 15;

/** A grid of episodes. The route params choose the source of the episodes and the press handler. */
export function AllEpisodesPage({ navigation, route }: PageProps<'AllEpisodesPage'>) {
  // The rest holds `onPress` and the source's arguments, such as `userID` and `tag`, which the
  // chosen component receives as props.
  const { episodesToLoad, pageTitle, ...params } = route.params;
  return (
    <GreyPage navigation={navigation} title={pageTitle}>
      {episodesToLoad === 'getAdminRecommendedEpisodeIDs' ? (
        <Picks {...params} />
      ) : episodesToLoad === 'getRecommendationIDs' ? (
        <Recommendations {...params} />
      ) : (
        <Episodes {...params} episodesToLoad={episodesToLoad} />
      )}
    </GreyPage>
  );
}

type Props = Omit<GridParams, 'episodesToLoad' | 'pageTitle'>;

/**
 * The team's picks are kept in the store, because the Search tab and the feed show the first few
 * too.
 */
function Picks({ onPress }: Props) {
  // The rows come from the store and the hook below supplies the loading state, so the request has
  // to go through `dispatch` for its result to appear here.
  const picks = useSelector(({ search }) => search.sonaveraRecommendedEpisodes);
  const loadStatus = useGrowingList({
    of: 'picks',
    step,
    ask: (count) => dispatch(getSonaveraRecommendEpisodes(count)),
    // The response is itself the array of rows, with no wrapper to open.
    rowsOf: (response) => response,
  });
  return (
    <EpisodeGrid
      loadStatus={loadStatus}
      onPress={({ episode_id }) => onPress(episode_id)}
      rows={picks}
      tileOf={({ episode_id, image, parent_podcast_title, title }) => ({
        id: episode_id,
        image,
        mainTitle: parent_podcast_title,
        semiTitle: title,
      })}
    />
  );
}

interface Removable {
  rows: { id: number }[];
  remove: (id: number) => void;
}

/** A callback for the page that opened the grid: removes every row that is missing from `kept`. */
const replacerOf =
  ({ rows, remove }: Removable) =>
  (kept: Removable['rows'] = rows) => {
    // With rows 5, 6 and 7 and kept rows 5 and 7, only 6 is removed. Calling it without an
    // argument removes nothing. Rows that are new in `kept` aren't added, and its order has no
    // effect.
    for (const { id } of rows) if (!kept.some((row) => row.id === id)) remove(id);
  };

/**
 * A row here is a recommendation, so its `id` is the recommendation's, while `onPress` gets the id
 * of the episode inside it. The opener also receives the unfiltered rows, including those of shows
 * and playlists that the grid leaves out.
 */
function Recommendations({ onPress }: Props) {
  const list = useGrowingRecords('recommendationsDataCache', {
    of: 'recommendations',
    step,
    ask: APIManager.getRecommendationIDs.ask,
    idsOf: (response) => response.recommendation_ids,
  });
  return (
    <EpisodeGrid
      loadStatus={list}
      onPress={({ episode_data, podcast_data }) =>
        episode_data && onPress(episode_data.id, podcast_data?.id, list.rows, replacerOf(list))
      }
      // Recommendations can also be of shows and playlists.
      rows={list.rows.filter(({ episode_data }) => episode_data)}
      tileOf={({ id, episode_data, sender_data }) => ({
        id,
        image: episode_data?.image,
        mainTitle: episode_data?.podcast_data?.title,
        semiTitle: episode_data?.title,
        recommender: sender_data?.username,
        influencer: sender_data?.is_influencer,
      })}
    />
  );
}

/** Each function requests the first `count` ids. */
const idRequests = ({ userID = 0, tag = '' }: Props) => ({
  // This and the tag request need an argument before the count, so they are wrapped. The others
  // take the count first and are passed as they are.
  getPodcasterLatestEpisodeIDs: (count: number) =>
    APIManager.getPodcasterLatestEpisodeIDs.ask(userID, count),
  getEpisodeIDsForReviewTags: (count: number) =>
    APIManager.getEpisodeIDsForReviewTags.ask(tag, count),
  getEpisodesToReviewIDs: APIManager.getEpisodesToReviewIDs.ask,
  getBookmarkedEpisodeIDs: APIManager.getBookmarkedEpisodeIDs.ask,
  getInfluencerLikedEpisodesIDs: APIManager.getInfluencerLikedEpisodesIDs.ask,
  getTopTredingEpisodeIDs: APIManager.getTopTredingEpisodeIDs.ask,
});

/**
 * The key type ties the route's names to the table above. The page has already ruled out the other
 * two sources, so a new name without an entry there fails to compile.
 */
function Episodes(props: Props & { episodesToLoad: keyof ReturnType<typeof idRequests> }) {
  const { episodesToLoad, userID, tag, onPress } = props;
  const list = useGrowingRecords('episodesDataCache', {
    of: [episodesToLoad, userID, tag],
    step,
    ask: idRequests(props)[episodesToLoad],
    idsOf: (response) => response.episode_ids,
  });
  return (
    <EpisodeGrid
      loadStatus={list}
      isOfPodcaster={episodesToLoad === 'getPodcasterLatestEpisodeIDs'}
      onPress={({ id, podcast_data }) => onPress(id, podcast_data?.id, list.rows, replacerOf(list))}
      rows={list.rows}
      tileOf={({ id, image, podcast_data, title }) => ({
        id,
        image,
        mainTitle: podcast_data?.title,
        semiTitle: title,
      })}
    />
  );
}
