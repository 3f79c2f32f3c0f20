import type { ImageRequireSource } from 'react-native';
import { searchPageModes } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { colours } from '@/core/theme';
import { openSearchTab } from '@/state/discovery/openSearchTab';
import type { FeedListLocation } from '@/state/feed/feeds';
import { sharedPictures } from '@/ui_kit/images/sharedPictures';
import { CallToActionPanel } from '@/ui_kit/lists/CallToActionPanel';
import { EmptyState } from '@/ui_kit/lists/EmptyState';
import { EmptyStatePanel } from '@/ui_kit/lists/EmptyStatePanel';

const headphones: ImageRequireSource = require('../../../final-assets/images/profile-tabs/headphones.png');

interface Props {
  feedLocation: FeedListLocation;
  isGroupMember: boolean;
  navigation: NavigationHandle;
}

/** The empty state of each feed. */
export function EmptyFeed({ feedLocation, isGroupMember, navigation }: Props) {
  switch (feedLocation) {
    case 'feed_following':
      return (
        <EmptyStatePanel
          big
          heading="No posts?! Let's change that! Either head over to the Everyone feed or the Search page and choose some people to follow."
          imageSource={headphones}
        />
      );
    case 'feed_everyone':
      return null;
    case 'feed_groups':
      return (
        <CallToActionPanel
          heading="You haven't joined or created a group yet"
          imageSource={sharedPictures.noGroups}
          onPress={() => openSearchTab(navigation, searchPageModes.groups)}
          subTitle="Search for a group"
        />
      );
    case 'profile_feed':
      return (
        <EmptyStatePanel
          big
          heading="Add your first post! Just listen to an episode or click on the share button next to any episode or show on Sonavera!"
          icon={sharedPictures.add}
          imageSource={headphones}
          navigation={navigation}
          subTitle="Search Podcasts"
          type="share"
        />
      );
    case 'particular_user':
      return (
        <EmptyStatePanel
          big
          heading="They have not shared any podcasts yet!"
          imageSource={headphones}
        />
      );
    case 'particular_group':
      return (
        <EmptyState
          big
          imageBackgroundColour={colours.white}
          imageSource={sharedPictures.noList}
          subTitle={
            isGroupMember
              ? 'No podcasts have been shared yet to this group. Be the first to share!'
              : 'No podcasts have been shared yet to this group'
          }
        />
      );
  }
}
