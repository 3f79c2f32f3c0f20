/** A post by Omar about an episode, as the server sends it. */
export const episodePost = (feed_item_id: number, more: object = {}) => ({
  feed_item_id,
  linked_entity_type: 'episode',
  linked_entity_data: {
    episode_id: 100 + feed_item_id,
    parent_podcast_id: 5,
    title: `Episode ${feed_item_id}`,
    audio_url: `https://audio.example/${feed_item_id}.mp3`,
    audio_length: 600,
  },
  user_details: { user_id: 2, first_name: 'Omar', last_name: 'Reyes', username: 'omar' },
  created_date: '2021-03-04 10:00:00',
  group_id: null,
  review_text: `Post ${feed_item_id}`,
  ...more,
});
