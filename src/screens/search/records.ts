import type { PodcastSearchResult } from '@/server/directorySearch';
import type { DiscoveryEpisode } from '@/state/discovery/records';

/** An episode whose title or description contains the search term. */
export type EpisodeSearchMatch = DiscoveryEpisode;

export interface EpisodeSearchLists {
  episodeTitleResults: EpisodeSearchMatch[];
  episodeDescriptionResults: EpisodeSearchMatch[];
}

/** The sections of the results. */
export const podcastResultsModes = {
  podcast: 'podcast',
  episodeTitle: 'episodeTitle',
  episodeDescription: 'episodeDescription',
} as const;

export type PodcastResultsMode = keyof typeof podcastResultsModes;

export const sectionHeadings: Record<PodcastResultsMode, string> = {
  podcast: 'Shows',
  episodeTitle: 'Episode titles',
  episodeDescription: 'Episode descriptions',
};

/** The route params of `SearchViewAllPage`. */
interface SearchViewAllParams extends EpisodeSearchLists {
  searchInput: string;
  podcastResults: PodcastSearchResult[];
  podcastResultsMode: PodcastResultsMode;
}

declare module '@/core/navigation/params' {
  interface HigherLayerTypes {
    searchResults: Partial<SearchViewAllParams>;
  }
}
