import { byId } from '../collections.ts';
import { known } from './people.ts';
import type { Random } from './random.ts';
import { groupTexts } from './texts.ts';
import { day } from './time.ts';
import type { Group, Moment, World } from './types.ts';

const firstGroupId = 301;

const nightListeners = [
  'Night Listeners',
  'For everybody who hears better after midnight.',
  false,
] as const;
const bookRoom = ['Book Room', 'One book, one show, one evening a month.', true] as const;
const rules = '1. Be kind.\n2. No spoilers without a warning.\n3. Say why you liked it.';

/**
 * Dana is an admin of "Night Listeners" and of the "Slow Radio Society", which has join requests.
 * She is a member of three more, and invited to all others except the "Book Room". Her request to
 * join the "Sound Designers’ Table" is pending.
 */
export function makeGroups(world: World, random: Random, now: Moment): Map<number, Group> {
  const strangers = [...world.people.keys()].filter((id) => id > known.sam);
  const groups = [nightListeners, bookRoom, ...groupTexts].map(
    ([name, description, isPrivate], index): Group => {
      const isYours = index === 0 || index === 2;
      const isJoined = isYours || (index > 2 && index < 6);
      const yourRequest = index === 12 ? [known.dana] : [];
      const joining = random.shuffle(strangers);
      const others = joining.splice(0, index === 0 ? 40 : random.whole(4, 30));
      return {
        id: firstGroupId + index,
        name,
        description,
        rules: index % 3 === 0 ? rules : null,
        picture: `media/groups/${firstGroupId + index}.png`,
        isPrivate,
        isRecommended: index % 2 === 0,
        members: [...(isJoined ? [known.dana] : []), ...others].map((personId, place) => ({
          personId,
          isAdmin: isYours ? place < 2 : personId !== known.dana && place < 2,
          joinedAt: now - random.whole(1, 200) * day,
        })),
        requestIds: isPrivate ? [...joining.splice(0, 5), ...yourRequest] : [],
        invitedIds: [...(isJoined || index === 1 ? [] : [known.dana]), ...joining.splice(0, 2)],
        createdAt: now - (200 + index * 10) * day,
      };
    },
  );
  return byId(groups);
}
