import type { ID } from '../records/ids';
import type { Slot } from '../store/slots';
import type { ResponseShape } from './sendAPIRequest';
import { type ServerRequest, sendServerRequestUtility } from './sendServerRequestUtility';

/**
 * A request that fills one subject's copy of a slot. The response is dropped if that subject's
 * pages have all unmounted meanwhile.
 */
export const loadIntoSlot = <Body, Payload = Body>(
  slot: Slot,
  subject: ID,
  { isStillWanted = () => true, ...request }: ServerRequest<Body, Payload> & ResponseShape<Body>,
) => {
  const wasOpen = slot.has(subject);
  return slot.to(
    subject,
    sendServerRequestUtility<Body, Payload>({
      ...request,
      isStillWanted: () => (slot.has(subject) || !wasOpen) && isStillWanted(),
    }),
  );
};
