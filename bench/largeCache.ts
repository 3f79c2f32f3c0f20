/** The total size of the caches. */
export const megabytes = 30;

const record = {
  id: 0,
  title: 'An episode',
  image: 'media/covers/12.png',
  audio: 'https://audio.example/12.mp3',
  audio_length: 1800,
  pub_date: '2026-01-01T00:00:00Z',
  description: 'What it is about. '.repeat(12),
  podcast_data: { id: 12, title: 'A show' },
  friend_listen_data: { count: 2, users: [{ id: 1, username: 'one' }] },
  listened_data: { is_played: false },
  review_average: 4.5,
  bookmarked: false,
  complete_data: true,
  apiConnectionCount: 3,
};

export const caches = ['episodesDataCache', 'podcastsDataCache', 'feedItemDataCache'];

/** One of the persisted caches, in the app's format, much larger than the app lets it grow. */
export function largeCache(): string {
  const count = (megabytes * 1e6) / caches.length / JSON.stringify(record).length;
  const lines = Array.from({ length: count }, (_, id) => JSON.stringify({ ...record, id }));
  return `[\n${lines.join(',\n')}\n]`;
}
