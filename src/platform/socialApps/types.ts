type SocialApp = 'facebook' | 'twitter' | 'instagram';

/** Shares directly to one app, bypassing the share sheet. */
export type SocialApps = {
  isInstalled(app: SocialApp): Promise<boolean>;
  post(app: 'facebook' | 'twitter', post: { message: string; url: string }): Promise<void>;
  /** Instagram accepts a story only with the sender's Facebook app id. */
  beginStory(story: { appId: string; backgroundImage: string }): Promise<void>;
};
