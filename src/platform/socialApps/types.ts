type SocialApp = 'facebook' | 'twitter' | 'instagram';

/** Hands something to one app, without the share sheet in between. */
export type SocialApps = {
  isInstalled(app: SocialApp): Promise<boolean>;
  post(app: 'facebook' | 'twitter', post: { message: string; url: string }): Promise<void>;
  /** Instagram takes a story only from an app that names its Facebook app id. */
  beginStory(story: { appId: string; backgroundImage: string }): Promise<void>;
};
