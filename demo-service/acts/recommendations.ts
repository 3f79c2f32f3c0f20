/*
 * Sends items from the caller to other people, and lets receivers list and delete what they got.
 * Each receiver gets a separate record, so deleting one leaves the others in place. In
 * `recommend`, all checks run before the first record is stored, so a single refused receiver
 * stops the whole call.
 */
import { type OwnCall, refuse } from '../answers/call.ts';
import { latestFirst } from '../collections.ts';
import type { Item, Recommendation } from '../world/types.ts';
import { newId } from '../world/world.ts';
import { aboutItem, notify } from './notifications.ts';
import { findPerson } from './people.ts';

/** Recommends an item to people. Refuses a private list, which they couldn't open. */
export function recommend(call: OwnCall, item: Item, text: string, receiverIds: number[]) {
  const { world, me } = call;
  const receivers = receiverIds.map((id) => findPerson(call, id));
  if (receivers.length === 0) refuse('To whom?');
  // A playlist id that isn't found yields undefined and is refused too.
  if (item.kind === 'playlist' && !world.playlists.get(item.id)?.isPublic) {
    refuse('Others can’t see this list.');
  }
  for (const { id: receiverId } of receivers) {
    const id = newId(world);
    const sent = { id, senderId: me.id, receiverId, item, text, at: Date.now() };
    world.recommendations.set(id, sent);
    // The recommendation stays stored even if `notify` returns false.
    notify(call, receiverId, 'recommendation', { ...aboutItem(item), quote: text });
  }
}

/** The recommendations that the caller has received, newest first. */
export const recommendationsTo = ({ world, me }: OwnCall): Recommendation[] =>
  latestFirst([...world.recommendations.values()].filter(({ receiverId }) => receiverId === me.id));

export function deleteRecommendation({ world, me }: OwnCall, id: number) {
  if (world.recommendations.get(id)?.receiverId !== me.id) refuse('This isn’t yours.');
  world.recommendations.delete(id);
}
