export type SupportChatUser = {
  userId: string;
  email: string;
  name: string;
  phone: string;
  attributes: Record<string, unknown>;
};

export type SupportChat = {
  identify(user: SupportChatUser): void;
  /** Opens the messenger, or an e-mail to the address given while no chat service is set up. */
  open(supportAddress: string): Promise<void>;
};
