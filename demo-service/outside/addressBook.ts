/*
 * Answers the address book request with contacts built from the world's people, some known by
 * email and others by phone, plus one fixed contact.
 */
import { withIds } from '../collections.ts';
import { known } from '../world/people.ts';
import { type ExternalRoutes, json } from './external.ts';

const byAddress = [known.omar, known.lena, 12, 19, 26, 33, 40];
const byNumber = [known.priya, 15, 22, 29, 36];

const stranger = { emailAddresses: ['plumber@elsewhere.example'], phoneNumbers: ['555 0199'] };

/** The browser client's stand-in for a phone's contacts. */
export const addressBook = {
  'GET /address-book'({ world }) {
    const people = (ids: number[]) => withIds(world.people, ids);
    // Each person gives only one kind of detail. A phone of 15550100123 becomes "+1 (555)
    // 010-0123"; one that doesn't begin with seven digits stays as it is.
    return json([
      ...people(byAddress).map(({ email }) => ({ emailAddresses: [email], phoneNumbers: [] })),
      ...people(byNumber).map(({ phone }) => ({
        emailAddresses: [],
        phoneNumbers: [phone.replace(/^(\d)(\d{3})(\d{3})/, '+$1 ($2) $3-')],
      })),
      stranger,
    ]);
  },
} as const satisfies ExternalRoutes;
