import { links } from '../links';
import type { SupportChat } from './types';

/** Stands in until there is an account with a chat service. */
export const supportChat: SupportChat = {
  identify: () => {},
  open: (supportAddress) => links.open(`mailto:${encodeURIComponent(supportAddress)}`),
};
