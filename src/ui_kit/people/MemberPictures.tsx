import { StyleSheet } from 'react-native';
import { getImageURI } from '@/core/pictures';
import { Text } from '@/core/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { AppImage } from '../images/AppImage';
import { images } from '../images/images';
import { PressArea } from '../PressArea';

interface Props {
  memberCount: number;
  memberPictures?: string[];
  onMemberCountPressed?: () => void;
  disableOnPress?: boolean;
}

const mostPictures = 3;
const defaultPicture = images['final-images/default-profile-image.png'];

/** The first members of a group, overlapping, and how many there are. */
export function MemberPictures({
  memberCount,
  memberPictures = [],
  onMemberCountPressed,
  disableOnPress = false,
}: Props) {
  if (memberPictures.length === 0 && memberCount === 0) return null;

  const known = memberPictures.length;
  const shown = known === 0 ? 0 : Math.min(memberCount || known, mostPictures);
  return (
    <PressArea
      disabled={disableOnPress}
      hitSlop={{ bottom: 13, top: 13 }}
      onPress={onMemberCountPressed}
      style={styles.row}
    >
      {Array.from({ length: shown }, (_, index) => {
        const path = memberPictures[index];
        return (
          <AppImage
            // biome-ignore lint/suspicious/noArrayIndexKey: the pictures are places, not members
            key={index}
            resizeMode="cover"
            source={path === undefined ? defaultPicture : getImageURI(path)}
            style={[styles.picture, { zIndex: shown - index }]}
          />
        );
      })}
      <Text numberOfLines={1} style={styles.count}>
        {memberCount} {memberCount > 1 ? 'Members' : 'Member'}
      </Text>
    </PressArea>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row' },
  picture: {
    backgroundColor: colours.white,
    borderRadius: 9,
    height: 18,
    marginRight: -10,
    width: 18,
  },
  count: {
    ...textStyle('medium-medium-textBlack'),
    flexShrink: 1,
    lineHeight: 16,
    marginHorizontal: CorValues.padding,
  },
});
