import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AppImage } from '../images/AppImage';
import { images } from '../images/images';

interface Props {
  isInfluencer?: boolean;
  userType?: string;
  style?: StyleProp<ViewStyle>;
}

/** The influencer and podcaster badges that follow a person's name. */
export function UserBadges({ isInfluencer = false, userType = 'listener', style }: Props) {
  return (
    <View style={[styles.row, style]}>
      {isInfluencer && (
        <AppImage
          aria-label="Influencer"
          source={images['final-images/influencer-tick.png']}
          style={styles.badge}
        />
      )}
      {userType === 'podcaster' && (
        <AppImage
          aria-label="Podcaster"
          source={images['final-images/podcaster-badge.png']}
          style={styles.badge}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row' },
  badge: { height: 15, marginLeft: 4, width: 15 },
});
