import type { ReactNode } from 'react';
import { type ImageRequireSource, StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { PressArea } from '../buttons/PressArea';
import { AppImage } from '../images/AppImage';
import { images } from '../images/images';
import { Placeholder } from '../loading/Placeholder';
import { PersonName } from './PersonName';
import { PersonPicture } from './PersonPicture';
import { handleOf, nameOf, type Person, userTypeOf } from './person';

const background: ImageRequireSource = require('../../../final-assets/images/search-user-background-image-card.png');

interface Props {
  /** The white, wider card of the feed's suggestions. */
  isWide?: boolean;
  person: Person;
  /** Called on a press anywhere but on the button; usually calls `openProfile`. */
  onPress: (userID: number) => void;
  /** If set, the card has a remove button. */
  onRemove?: (userID: number) => void;
  /** The button at the bottom, sized like `cardButton`. */
  children?: ReactNode;
}

export const cardButton = { height: 36, width: 120 };

const pictureSize = CorValues.suggestedFriendPicSize;

/** A person's card in a carousel. */
export function PersonCard({ person, onPress, onRemove, isWide = false, children }: Props) {
  const name = nameOf(person);
  return (
    <View style={[styles.card, isWide && styles.wide]}>
      {!isWide && <AppImage source={background} style={styles.background} />}
      <PressArea onPress={() => onPress(person.user_id)} style={styles.person}>
        <PersonPicture person={person} size={pictureSize} />
        <View style={styles.texts}>
          <PersonName
            isInfluencer={person.is_influencer}
            look="medium-bold-headingBlack"
            userType={userTypeOf(person)}
          >
            {name}
          </PersonName>
          <Text numberOfLines={1} style={styles.handle}>
            {handleOf(person)}
          </Text>
        </View>
      </PressArea>
      {/* A sibling of the profile's press area: screen readers can't reach a button inside a
          button. */}
      <View style={styles.foot}>{children}</View>
      {onRemove && (
        <PressArea
          aria-label={`Remove ${name}`}
          onPress={() => onRemove(person.user_id)}
          style={styles.remove}
        >
          <AppImage source={images['final-images/cross-icon-icongrey.png']} style={styles.cross} />
        </PressArea>
      )}
    </View>
  );
}

export const PersonCardPlaceholder = ({ isWide = false }: Pick<Props, 'isWide'>) => (
  <View style={[styles.card, styles.outline, isWide && styles.wide]}>
    <View style={styles.person}>
      <Placeholder height={pictureSize} radius={pictureSize / 2} width={pictureSize} />
      <View style={[styles.texts, styles.bars]}>
        <Placeholder height={16} radius={8} width={100} />
        <Placeholder height={13} radius={8} width={90} />
      </View>
    </View>
    <Placeholder {...cardButton} radius={18} style={styles.foot} />
  </View>
);

const size = { height: 223, width: 144 };
const outline = { borderColor: colours.playGrey, borderRadius: 5, borderWidth: 1 };

const styles = StyleSheet.create({
  card: size,
  outline,
  wide: {
    ...outline,
    backgroundColor: colours.white,
    boxShadow: '0 1px 3px #00000014',
    width: 196,
  },
  background: { ...size, position: 'absolute' },
  person: { alignItems: 'center', flex: 1, paddingHorizontal: 12, paddingTop: 18 },
  texts: { alignItems: 'center', alignSelf: 'stretch', gap: 2, marginTop: 10 },
  bars: { gap: 5 },
  handle: { ...textStyle('medium-regular-darkGrey'), maxWidth: '100%' },
  foot: { alignSelf: 'center', bottom: 18, position: 'absolute' },
  remove: {
    alignItems: 'center',
    height: 44,
    justifyContent: 'center',
    position: 'absolute',
    right: 0,
    top: 0,
    width: 44,
  },
  cross: { height: 9, width: 9 },
});
