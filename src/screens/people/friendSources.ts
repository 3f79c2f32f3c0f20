import { appName } from '@/core/constants/appInfo';
import type { FoundFriends } from '@/core/navigation/params';
import { colours } from '@/core/theme';
import { images } from '@/ui_kit/images/images';

export type FriendSource = FoundFriends['followersSource'];

/** The header and wording of the result pages, for each source of a friend search. */
export const friendSources = {
  Contacts: {
    header: {
      heading: 'Find in Contacts',
      imageSource: images['final-images/phone-icon-black.png'],
      imageBackgroundColour: colours.emailIconColour,
    },
    found: `Your contacts also on ${appName}`,
    noun: 'contacts',
    share: `Share ${appName} `,
  },
  Facebook: {
    header: {
      heading: 'Find from Facebook',
      imageSource: images['final-images/facebook-icon-black.png'],
      imageBackgroundColour: colours.facebookIconColour,
    },
    found: `Your friends also on ${appName}`,
    noun: 'Facebook friends',
    share: `Share ${appName} to Facebook`,
  },
  Twitter: {
    header: {
      heading: 'Find from Twitter',
      imageSource: images['final-images/twitter-icon-black.png'],
      imageBackgroundColour: colours.twitterIconColour,
    },
    found: `Your friends also on ${appName}`,
    noun: 'Twitter friends',
    share: `Share ${appName} to Twitter`,
  },
} satisfies Record<FriendSource, object>;
