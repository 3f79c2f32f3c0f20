export type SupportChatUser = {
  userId: string;
  email: string;
  name: string;
  phone: string;
  attributes: Record<string, unknown>;
};

export type SupportChat = {
  identify(user: SupportChatUser): void;
  open(): void;
};
