import { asFailure, type RequestResult } from '@/core/requests/RequestResult';
import { withTimeout } from '@/core/requests/withTimeout';
import { settings } from '@/core/settings';
import { dispatch, getState } from '@/core/store';
import { failureReporter } from '@/core/toast/failureReporter';
import { clipboard } from '@/platform/clipboard';
import { device } from '@/platform/device';
import { links } from '@/platform/links';
import { permissions } from '@/platform/permissions';
import { socialApps } from '@/platform/socialApps';
import { type SharedItem, shareWithShareSheet, showCopiedConfirmation } from '@/server/sharing';
import {
  getSocialShareImage,
  setSocialLoading,
  socialShareComplete,
} from '@/state/social/SocialActionCreators';

interface Content {
  url: string;
  message: string;
  /** A JPEG image, as Base64. */
  picture?: string;
}

/**
 * In milliseconds. `PreparingDialog` can't be dismissed, so this is shorter than a request's
 * timeout.
 */
const linkTimeout = 20_000;

const textOf = ({ message, url }: Content) => (message ? `${message} ${url}` : url);

async function copy({ url }: Content): Promise<void> {
  await clipboard.setText(url);
  showCopiedConfirmation();
}

function writeTextMessage(content: Content): Promise<void> {
  const start = device.system === 'ios' ? 'sms:&addresses=&body=' : 'sms:?body=';
  return links.open(start + encodeURIComponent(textOf(content)));
}

async function beginStory(content: Content): Promise<void> {
  const { facebookAppID: appId } = settings;
  if (!appId || !content.picture || !(await socialApps.isInstalled('instagram'))) {
    return shareWithShareSheet(textOf(content));
  }
  if (await permissions.request(['android.permission.WRITE_EXTERNAL_STORAGE'])) {
    const backgroundImage = `data:image/jpeg;base64,${content.picture}`;
    await socialApps.beginStory({ appId, backgroundImage });
  }
}

const postOn = (app: 'facebook' | 'twitter') => async (content: Content) =>
  (await socialApps.isInstalled(app))
    ? socialApps.post(app, { message: content.message, url: content.url })
    : shareWithShareSheet(textOf(content));

/** Falls back to the system's share sheet when a social app isn't available. */
const targets = {
  CLIPBOARD: copy,
  SMS: writeTextMessage,
  INSTAGRAM_STORIES: beginStory,
  FACEBOOK: postOn('facebook'),
  TWITTER: postOn('twitter'),
};

export type ShareTarget = keyof typeof targets;

interface Options {
  /** Text to put before the link. */
  message?: string;
  /** Called once the link has arrived, and awaited before the target gets the link. */
  beforeShare?: () => unknown;
}

/**
 * Requests an item's share link while `PreparingDialog` shows, and passes the link to a target.
 * Reports a failure to the user.
 *
 *     shareTo('SMS', { type: 'group', id: groupID }, { message: inviteText });
 */
export async function shareTo(
  target: ShareTarget,
  { type, id }: SharedItem,
  { message = '', beforeShare }: Options = {},
): Promise<RequestResult> {
  // Ignores a second press that lands before the dialog has appeared.
  if (getState().social.loading) return { ok: false };
  const reportFailure = failureReporter();
  const kind = target === 'INSTAGRAM_STORIES' ? 'instagram' : 'generic';

  const share = async (): Promise<RequestResult> => {
    const link = await withTimeout(linkTimeout, dispatch(getSocialShareImage(kind, id, type)));
    dispatch(setSocialLoading(false));
    if (!link || 'ok' in link || !link.branch_url) return { ok: false };
    await beforeShare?.();
    await targets[target]({ url: link.branch_url, message, picture: link.image_base64 });
    return { ok: true };
  };
  const result = await share().catch(asFailure);
  if (!result.ok) reportFailure();
  if (target !== 'CLIPBOARD') dispatch(socialShareComplete());
  return result;
}
