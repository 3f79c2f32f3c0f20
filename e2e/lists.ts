import type { DemoService } from './demoService';

async function asDana<Answer>(service: DemoService, command: string, fields: object) {
  return (await service.control('act', { as: 'dana', command, ...fields })) as Answer;
}

/** The ids of a show's latest episodes, newest first. */
export async function episodeIDsOf(service: DemoService, podcast_id: number, result_count = 10) {
  const fields = { podcast_id, result_count };
  return (await asDana<{ episode_ids: number[] }>(service, 'get_podcast_episode_ids', fields))
    .episode_ids;
}

/** Creates a public list as Dana, sends the additions in order, and returns the list's id. */
export async function makeList(
  service: DemoService,
  title: string,
  additions: { episode_id?: number[]; podcast_id?: number[] }[],
): Promise<number> {
  const { playList_id } = await asDana<{ playList_id: number }>(service, 'add_playlist', {
    title,
    description: `About ${title}`,
  });
  for (const items of additions) {
    await asDana(service, 'add_playlist_item_to_playlist', { playlist_id: playList_id, ...items });
  }
  return playList_id;
}
