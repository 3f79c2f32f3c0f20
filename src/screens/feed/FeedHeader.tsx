import { Animated, StyleSheet, View } from 'react-native';
import { appName } from '@/core/constants/appInfo';
import { searchPageModes } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { useSelector } from '@/core/store';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import * as APIManager from '@/services/APIManager';
import { openSearchTab } from '@/state/discovery/openSearchTab';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { useAppShare } from '@/ui_kit/buttons/useAppShare';
import { CommonStyles } from '@/ui_kit/CommonStyles';
import { PageHeaderBar } from '@/ui_kit/headers/PageHeaderBar';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';

interface Props {
  /** The scroll offset of the feed that was scrolled last. */
  scrolled: Animated.Value;
  navigation: NavigationHandle;
}

/** The height of the bar and of the banner, and the scroll distance over which each collapses. */
const headerRow = { height: 85, collapsedAt: 200 };

/** The Feed tab's header, which collapses as the posts are scrolled. */
export function FeedHeader({ scrolled, navigation }: Props) {
  const hasBanner = useSelector(({ topOfFeedStats }) => topOfFeedStats.searchFriendsOn);
  const shareApp = useAppShare();
  const rowCount = hasBanner ? 2 : 1;
  const height = scrolled.interpolate({
    inputRange: [0, rowCount * headerRow.collapsedAt],
    outputRange: [rowCount * headerRow.height, 0],
    extrapolate: 'clamp',
  });

  return (
    <Animated.View style={[styles.header, { height }]} testID="feed-header">
      <PageHeaderBar
        headphones
        leftImage={images['final-images/headphones-icon-black.png']}
        rightAction={shareApp}
        style={styles.bar}
        title={appName}
      >
        <Text style={textStyle('large-semiBold-linkBlue')}>Invite Friends</Text>
      </PageHeaderBar>
      {hasBanner && <FindFriendsBanner navigation={navigation} />}
    </Animated.View>
  );
}

const dismiss = () => APIManager.setResetTopOfFeedStats({ searchFriendsOn: false });

function FindFriendsBanner({ navigation }: Pick<Props, 'navigation'>) {
  const findFriends = () => {
    dismiss();
    openSearchTab(navigation, searchPageModes.people);
  };
  return (
    <View style={styles.banner}>
      <PressArea onPress={findFriends} style={styles.find}>
        <View style={[CommonStyles.mediumBadge, styles.badge]}>
          <ScaledIcon size={0.7} source={images['final-images/cartoon-follow-icon.png']} />
        </View>
        <Text style={styles.invitation}>{`Find your friends on ${appName}!`}</Text>
      </PressArea>
      <PressArea aria-label="Dismiss" onPress={dismiss} style={styles.cross}>
        <ScaledIcon size={0.4} source={images['final-images/cross-icon-headingblack.png']} />
      </PressArea>
    </View>
  );
}

const { padding } = CorValues;

const styles = StyleSheet.create({
  // As the header shrinks, its content slides out at the top.
  header: { justifyContent: 'flex-end', overflow: 'hidden' },
  bar: { height: headerRow.height },
  banner: {
    backgroundColor: colours.backgroundGrey,
    flexDirection: 'row',
    height: headerRow.height,
  },
  find: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: 12, paddingLeft: padding },
  badge: { backgroundColor: colours.followIconColour },
  invitation: { ...textStyle('large-semiBold-headingBlack'), flex: 1 },
  cross: { justifyContent: 'center', paddingHorizontal: padding },
});
