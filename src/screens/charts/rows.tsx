import { navigablePages } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import * as AppManager from '@/services/AppManager';
import type { LeaderboardShowRow, Positions } from '@/state/charts/records';
import type { DiscoveryEpisode } from '@/state/discovery/records';
import { ChartRow } from './ChartRow';
import { RankChangeBox } from './RankChangeBox';

interface RowProps {
  navigation: NavigationHandle;
  /** The rank, in a ranked list. */
  position?: number;
}

export const rankChangeOf = ({ current_position, last_position }: Positions) => (
  <RankChangeBox currentPosition={current_position} lastPosition={last_position} />
);

/** Truncates a string of `limit` or more characters to `limit`, including the trailing "...". */
export function shorten(text: string, limit: number): string {
  const characters = [...text];
  return characters.length < limit ? text : `${characters.slice(0, limit - 3).join('')}...`;
}

const inMinutes = (seconds?: number) =>
  seconds === undefined ? undefined : `${Math.trunc(seconds / 60)} min`;

interface EpisodeProps extends RowProps {
  episode: DiscoveryEpisode & Positions;
  /** Shows the change in rank at the end of the row. */
  hasRankChange?: boolean;
}

export const ChartEpisodeRow = ({ episode, navigation, position, hasRankChange }: EpisodeProps) => (
  <ChartRow
    image={episode.image}
    onPress={() =>
      AppManager.gotoPage(
        navigablePages.episodeDetails,
        { episodeID: episode.episode_id },
        false,
        navigation,
      )
    }
    position={position}
    subtitle={shorten(episode.parent_podcast_title ?? '', 25)}
    fact={inMinutes(episode.audio_length)}
    title={episode.title}
  >
    {hasRankChange && rankChangeOf(episode)}
  </ChartRow>
);

export const ChartShowRow = ({
  show,
  navigation,
  position,
}: RowProps & { show: LeaderboardShowRow }) => (
  <ChartRow
    image={show.image}
    onPress={() =>
      AppManager.gotoPage(
        navigablePages.podcastDetails,
        { podcastID: show.podcast_id },
        false,
        navigation,
      )
    }
    position={position}
    subtitle={show.artist}
    title={show.title}
  >
    {rankChangeOf(show)}
  </ChartRow>
);
