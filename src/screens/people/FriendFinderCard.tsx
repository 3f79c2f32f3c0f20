import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { appName } from '@/core/constants/appInfo';
import { navigablePages } from '@/core/constants/places';
import { socialPlatforms } from '@/core/constants/sharing';
import type { NavigationHandle } from '@/core/navigation';
import { unchanged } from '@/core/store';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { getFollowersOnFacebook, getFollowersOnTwitter } from '@/server/networks/friends';
import * as APIManager from '@/services/APIManager';
import * as AppManager from '@/services/AppManager';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { useAppShare } from '@/ui_kit/buttons/useAppShare';
import { useSending } from '@/ui_kit/buttons/useSending';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { SectionHeading } from '@/ui_kit/lists/SectionHeading';
import type { FriendSource } from './friendSources';

/**
 * `find` resolves to the ids of the users found, or to undefined if the search was cancelled or has
 * already shown its error.
 */
const searches = {
  Contacts: { find: () => APIManager.getFollowersInContacts(true), whenNobody: {} },
  Facebook: {
    find: getFollowersOnFacebook,
    whenNobody: { friendsSource: socialPlatforms.facebook },
  },
  Twitter: { find: getFollowersOnTwitter, whenNobody: { friendsSource: socialPlatforms.twitter } },
};

function useFriendSearch(followersSource: FriendSource, navigation: NavigationHandle) {
  const { find, whenNobody } = searches[followersSource];
  const { isSending, send } = useSending();

  const show = ({ userIDArray }: { userIDArray?: number[] }) => {
    if (!userIDArray) return;
    if (userIDArray.length === 0)
      AppManager.openPage(navigablePages.noFollowers, whenNobody, navigation);
    else
      AppManager.openPage(
        navigablePages.addFollowers,
        { followersSource, userIDArray },
        navigation,
      );
  };
  const start = () => {
    // A late result mustn't open its page over what the user has begun in another mode.
    const isSameMode = unchanged(({ app }) => app.homeSearchMode);
    send(async () => ({ ok: true, userIDArray: await find() }), {
      onSent: (found) => isSameMode() && show(found),
    });
  };
  return { isBusy: isSending, start };
}

/** Links to find friends in the contacts, on Facebook or on Twitter, and to share the app. */
export function FriendFinderCard({ navigation }: { navigation: NavigationHandle }) {
  const contacts = useFriendSearch('Contacts', navigation);
  const facebook = useFriendSearch('Facebook', navigation);
  const twitter = useFriendSearch('Twitter', navigation);
  const shareApp = useAppShare();
  return (
    <View>
      <SectionHeading title="Invite your friends" />
      <Row isBusy={contacts.isBusy} label="Find from Contacts" onPress={contacts.start} />
      <Row isBusy={facebook.isBusy} label="Find from Facebook" onPress={facebook.start} />
      <Row label="Find from Twitter" onPress={twitter.start} />
      <Row label={`Share ${appName}`} onPress={shareApp} />
    </View>
  );
}

interface RowProps {
  label: string;
  isBusy?: boolean;
  onPress: () => void;
}

const Row = ({ label, isBusy = false, onPress }: RowProps) => (
  <PressArea aria-busy={isBusy} onPress={onPress} style={styles.row}>
    <Text style={textStyle('large-medium-headingBlack')}>{label}</Text>
    {isBusy ? (
      <ActivityIndicator color={colours.darkGrey} size="small" />
    ) : (
      <ScaledIcon source={images['final-images/forward-arrow-icon.png']} />
    )}
  </PressArea>
);

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    borderBottomColor: colours.sectionBorderColor,
    borderBottomWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    height: 52,
    justifyContent: 'space-between',
    marginHorizontal: CorValues.padding,
  },
});
