import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import { Placeholder } from '../loading/Placeholder';
import { PersonName } from './PersonName';
import { PersonPicture } from './PersonPicture';
import { PersonRowLayout } from './PersonRowLayout';
import { handleOf, nameOf, type Person, userTypeOf } from './person';

interface Props {
  person: Person;
  /** Called on a press on the picture or the text; usually calls `openProfile`. */
  onPress?: (userID: number) => void;
  /** What is shown below the name. "both" puts the handle after the name and the bio below. */
  shows?: 'bio' | 'handle' | 'both' | 'nothing';
  /** The maximum number of lines for a handle below the name. */
  handleLines?: 1 | 2;
  /** Puts an influencer's tick on the picture instead of after the name. */
  tickOnPicture?: boolean;
  /** Only the text is pressable, not the picture. */
  isPictureInert?: boolean;
  /** The person's rank in a ranked list. */
  position?: number;
  /** The control at the end of the row. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

const pictureSize = CorValues.mediumProfilePicSize;

/** Adds zero-width spaces, so that a handle wraps after a dot or underscore, not mid-word. */
const withBreaks = (handle: string) => handle.replace(/[._]/g, '$&\u200B');

/**
 * The standard row for a `Person` record: the caller supplies the press handler and the control at
 * the end. `UserListItem` is the compact row with built-in controls.
 */
export function PersonRow({
  person,
  onPress,
  shows = 'bio',
  handleLines = 1,
  tickOnPicture = false,
  isPictureInert = false,
  position,
  children,
  style,
}: Props) {
  const press = onPress && (() => onPress(person.user_id));
  const bio = person.user_bio?.trim();
  const handle = handleLines > 1 ? withBreaks(handleOf(person)) : handleOf(person);
  return (
    <PersonRowLayout
      below={{ bio, both: bio, handle, nothing: null }[shows]}
      lines={shows === 'handle' ? handleLines : 2}
      name={
        <PersonName
          isInfluencer={person.is_influencer && !tickOnPicture}
          userType={userTypeOf(person)}
        >
          {nameOf(person)}
          {shows === 'both' && handle !== '' && <Text style={styles.handle}>{` ${handle}`}</Text>}
        </PersonName>
      }
      onPress={press}
      picture={
        <PersonPicture
          hasTick={tickOnPicture}
          onPress={isPictureInert ? undefined : press}
          person={person}
          size={pictureSize}
        />
      }
      start={position !== undefined && <Text style={styles.position}>{position}</Text>}
      style={[styles.row, style]}
    >
      {children}
    </PersonRowLayout>
  );
}

interface PlaceholderProps {
  /** The size of the control at the end of the real row; null if it has none. */
  end?: { width: number; height: number; radius?: number } | null;
  isRanked?: boolean;
  style?: StyleProp<ViewStyle>;
}

const followButton = { width: 100, height: 40 };
const positionWidth = 28;

export function PersonRowPlaceholder({
  end = followButton,
  isRanked = false,
  style,
}: PlaceholderProps) {
  return (
    <PersonRowLayout
      name={
        <View style={styles.bars}>
          <Placeholder height={18} width="80%" />
          <Placeholder height={13} width="70%" />
        </View>
      }
      picture={<Placeholder height={pictureSize} radius={pictureSize / 2} width={pictureSize} />}
      start={isRanked && <Placeholder height={24} width={positionWidth} />}
      style={[styles.row, style]}
    >
      {end && <Placeholder radius={end.height / 2} {...end} />}
    </PersonRowLayout>
  );
}

const styles = StyleSheet.create({
  // Fits a name and two lines, so that every row is as tall as its placeholder.
  row: { height: 72 },
  handle: textStyle('regular-regular-darkIconGrey'),
  position: {
    ...textStyle('regular-bold-headingBlack'),
    textAlign: 'center',
    width: positionWidth,
  },
  bars: { gap: 5 },
});
