import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colours } from '@/core/theme';
import { ringOutside } from '../browserStyles';
import { PressArea } from '../buttons/PressArea';
import { AppImage, type PictureSource } from '../images/AppImage';
import { images } from '../images/images';

interface Props {
  source?: PictureSource | null;
  /** Shown until `source` has loaded. */
  fallback?: PictureSource;
  size?: number;
  onPress?: () => void;
  picClickDisabled?: boolean;
  style?: StyleProp<ViewStyle>;
  influencer?: boolean;
  userType?: string;
  editMe?: boolean;
  isSquare?: boolean;

  // Not used by the app yet.

  border?: boolean;
}

const ringWidth = 1.5;
const touchSize = 44;

/** The picture of a person or a group, with at most one badge: edit, podcaster or influencer. */
export function ProfilePicture({
  source,
  fallback,
  size = 1,
  onPress,
  picClickDisabled = false,
  style,
  influencer = false,
  userType,
  editMe = false,
  border = false,
  isSquare = false,
}: Props) {
  const [loaded, setLoaded] = useState<string>();
  const address = typeof source === 'object' ? source?.uri : undefined;
  const ring = border ? ringWidth : 0;
  const borderRadius = size / (isSquare ? 20 : 2);
  const shape = { borderRadius, height: size, width: size };
  const badge = badgeOf({ editMe, influencer, userType });

  return (
    <PressArea
      aria-label={editMe ? 'Change picture' : 'Profile picture'}
      disabled={picClickDisabled || !onPress}
      hitSlop={Math.max(0, (touchSize - size) / 2)}
      onPress={onPress}
      style={[{ borderRadius: size / 2 }, ringOutside, style]}
    >
      <View style={[styles.white, { borderRadius: borderRadius + ring, padding: ring }]}>
        {fallback && loaded !== address && (
          <AppImage source={fallback} style={[styles.fallback, shape]} />
        )}
        <AppImage
          onMeasured={fallback ? () => setLoaded(address) : undefined}
          resizeMode="cover"
          source={source}
          style={shape}
        />
        {badge && (
          <AppImage
            source={badge}
            style={[styles.badge, editMe ? editMark(size) : cornerBadge(size, 2 * ring)]}
          />
        )}
      </View>
    </PressArea>
  );
}

function badgeOf({
  editMe,
  influencer,
  userType,
}: Pick<Props, 'editMe' | 'influencer' | 'userType'>) {
  if (editMe) return images['final-images/edit-icon.png'];
  if (userType === 'podcaster') return images['final-images/podcaster-badge.png'];
  return influencer ? images['final-images/influencer-tick.png'] : null;
}

const circle = (width: number) => ({ borderRadius: width / 2, height: width, width });

const editMark = (size: number) => ({ ...circle(0.33 * size), bottom: -7, right: -4 });

function cornerBadge(size: number, inset: number) {
  const width = 0.38 * size;
  return { ...circle(width), right: inset - width / 15, top: inset - width / 13 };
}

const styles = StyleSheet.create({
  white: { backgroundColor: colours.white },
  fallback: { position: 'absolute' },
  badge: { position: 'absolute' },
});
