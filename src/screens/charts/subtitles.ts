import type { DiscoveryEpisode } from '@/state/discovery/records';

/** A text whole while it has fewer characters than the limit; else cut to the limit, dots included. */
export function shorten(text: string, limit: number): string {
  const characters = [...text];
  return characters.length < limit ? text : `${characters.slice(0, limit - 3).join('')}...`;
}

/** What is known of an episode, in one line. */
export const dotted = (...facts: (string | false | undefined)[]) =>
  facts.filter(Boolean).join(' • ');

export const showAndLength = ({ parent_podcast_title = '', audio_length }: DiscoveryEpisode) =>
  dotted(
    shorten(parent_podcast_title, 25),
    audio_length !== undefined && `${Math.trunc(audio_length / 60)} min`,
  );
