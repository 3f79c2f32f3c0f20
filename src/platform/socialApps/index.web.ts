import type { SocialApps } from './types';

const refuse = () => Promise.reject(new Error('The browser reaches no app'));

export const socialApps: SocialApps = {
  isInstalled: async () => false,
  post: refuse,
  beginStory: refuse,
};
