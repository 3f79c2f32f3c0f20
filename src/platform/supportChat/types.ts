type SupportChatUser = {
  userId: string;
  email: string;
  name: string;
  phone: string;
  attributes: Record<string, unknown>;
};

export type SupportChat = {
  /** With null, the messenger forgets the user and their conversations. */
  identify(user: SupportChatUser | null): void;
  /** Opens the chat or, while no chat service is set up, an e-mail to `supportAddress`. */
  open(supportAddress: string): Promise<void>;
};
