import { appName } from '@/core/constants/appInfo';
import { branchIODeeplinkTypes } from '@/core/constants/sharing';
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

const { GROUP, PODCAST, PLAYLIST, EPISODE, PROFILE } = branchIODeeplinkTypes;

const showText = (title: string) =>
  `I think you'll like this podcast - ${title}. You can listen to it on Sonavera! `;

/** The share message for each kind of item. The link is appended directly after it. */
const shares = {
  group: {
    type: GROUP,
    text: (name: string) => `Come find and share great podcasts in my Sonavera group ${name}! `,
  },
  podcast: { type: PODCAST, text: showText },
  playlist: {
    type: PLAYLIST,
    text: (title: string) =>
      `I think you'll like this playlist - ${title}. You can listen to it on Sonavera! `,
  },
  episode: { type: EPISODE, text: showText },
  followInvite: {
    type: PROFILE,
    text: () => `Want to see what podcasts I like? Follow me on ${appName}! `,
  },
  app: {
    type: PROFILE,
    text: () =>
      "Follow me on the Sonavera podcast app where you can listen to podcasts, follow friends to see what shows they're listening to, share episodes, join groups and lots more. ",
  },
} as const;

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

/** Requests the item's link and shares it. Shows an error if there is no link. */
async function share(
  kind: keyof typeof shares,
  share_item_id: number | undefined,
  name = '',
): Promise<void> {
  const { type, text } = shares[kind];
  const reportFailure = failureReporter();
  const reply = await sendAPIRequest('share/generic', {
    body: { share_item_id, share_type: type },
    answer: shareLink,
  });
  if (reply.ok && reply.body.branch_url) {
    await shareWithShareSheet(text(name) + reply.body.branch_url);
  } else {
    reportFailure();
  }
}

export const shareGroup = (groupID: number, name: string) => share('group', groupID, name);

export const sharePodcast = (podcastID: number, title: string) =>
  share('podcast', podcastID, title);

export const sharePlaylist = (playlistID: number, title: string) =>
  share('playlist', playlistID, title);

export const shareEpisode = (episodeID: number, title: string) =>
  share('episode', episodeID, title);

export const shareFollowInvite = (userID: number) => share('followInvite', userID);

/** Needs a signed-in user. */
export const shareAppLink = () => share('app', getLoggedInUserId());
