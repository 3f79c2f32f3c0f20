import { links } from '../links';
import type { SupportChat } from './types';

/** A stub until the app has an account with a chat service. */
export const supportChat: SupportChat = {
  identify: () => {},
  open: (supportAddress) => links.open(`mailto:${encodeURIComponent(supportAddress)}`),
};
