import { appName } from '@/core/constants/appInfo';
import { cogModalTypes, removeOwnModal, showModal } from '@/core/dialogs/ModalHost';
import * as shape from '@/core/records/shapes';
import { sendAPIRequest } from '@/core/requests/sendAPIRequest';
import { getLoggedInUserId } from '@/core/store/session';
import { failureReporter } from '@/core/toast/failureReporter';
import { shareSheet } from '@/platform/shareSheet';

/** The link and image that the server creates for sharing an item outside the app. */
export const shareLink = shape.partial({
  branch_url: shape.text,
  /** A JPEG image of the item, as Base64 without a data URL prefix. */
  image_base64: shape.text,
});
export type ShareLink = shape.Read<typeof shareLink>;

const listenTo = (kind: string) => (title: string) =>
  `I think you'll like this ${kind} - ${title}. You can listen to it on Sonavera! `;

/** The message for each type of item. The link is appended directly after it. */
const messages = {
  group: (name: string) => `Come find and share great podcasts in my Sonavera group ${name}! `,
  podcast: listenTo('podcast'),
  episode: listenTo('podcast'),
  playlist: listenTo('playlist'),
  profile: () => `Want to see what podcasts I like? Follow me on ${appName}! `,
};

export interface SharedItem {
  type: keyof typeof messages;
  id: number;
}

/** How long the "Copied" confirmation stays open, in milliseconds. */
const confirmationMs = 1500;

export function showCopiedConfirmation(): void {
  const success = { heading: 'Success!', subHeading: 'Copied link to clipboard' };
  showModal(cogModalTypes.cogOption, success);
  setTimeout(() => removeOwnModal(success), confirmationMs);
}

/** Opens the system share sheet. Cancellation and errors are ignored. */
export async function shareWithShareSheet(message: string): Promise<void> {
  await shareSheet.share(message, showCopiedConfirmation).catch(() => {});
}

/** Requests an item's link and shares it after `message`. Shows an error if there is no link. */
async function share(
  share_type: SharedItem['type'],
  share_item_id: number | undefined,
  message: string,
): Promise<void> {
  const reportFailure = failureReporter();
  const reply = await sendAPIRequest('share/generic', {
    body: { share_item_id, share_type },
    withAuth: false,
    answer: shareLink,
  });
  if (reply.ok && reply.body.branch_url) await shareWithShareSheet(message + reply.body.branch_url);
  else reportFailure();
}

/** Opens the system's share sheet with the item's own text and its link. */
export const shareAnywhere = ({ type, id }: SharedItem, title: string): Promise<void> =>
  share(type, id, messages[type](title));

export const shareGroup = (id: number, name: string) => shareAnywhere({ type: 'group', id }, name);

export const sharePodcast = (id: number, title: string) =>
  shareAnywhere({ type: 'podcast', id }, title);

export const sharePlaylist = (id: number, title: string) =>
  shareAnywhere({ type: 'playlist', id }, title);

export const shareEpisode = (id: number, title: string) =>
  shareAnywhere({ type: 'episode', id }, title);

export const shareFollowInvite = (id: number) => shareAnywhere({ type: 'profile', id }, '');

/** Needs a signed-in user. */
export const shareAppLink = () =>
  share(
    'profile',
    getLoggedInUserId(),
    "Follow me on the Sonavera podcast app where you can listen to podcasts, follow friends to see what shows they're listening to, share episodes, join groups and lots more. ",
  );
