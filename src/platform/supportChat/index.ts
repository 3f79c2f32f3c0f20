import { links } from '../links';

interface SupportChatUser {
  userId: string;
  email: string;
  name: string;
  phone: string;
  attributes: Record<string, unknown>;
}

/** A stub until the app has an account with a chat service. */
export const supportChat = {
  /** With null, the messenger forgets the user and their conversations. */
  identify: (_user: SupportChatUser | null) => {},
  /** Opens an e-mail to the support. */
  open: (supportAddress: string): Promise<void> =>
    links.open(`mailto:${encodeURIComponent(supportAddress)}`),
};
