import type { PodcastSearchResult } from '@/server/directorySearch';

/** An episode whose title or description holds the term. */
export interface EpisodeSearchMatch {
  episode_id: number;
  podcast_id?: number;
  image?: string;
  title?: string;
  parent_podcast_title?: string;
}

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

/** For the page that shows all of one section. */
interface SearchViewAllParams extends EpisodeSearchLists {
  searchInput: string;
  podcastResults: PodcastSearchResult[];
  podcastResultsMode: PodcastResultsMode;
}

declare module '@/core/navigation/params' {
  interface Carried {
    searchResults: SearchViewAllParams;
  }
}
