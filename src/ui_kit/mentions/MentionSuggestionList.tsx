import type { ReactNode } from 'react';
import {
  ScrollView,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { getImageURI } from '@/core/addresses/pictures';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import { PressArea } from '../buttons/PressArea';
import { AppImage } from '../images/AppImage';
import { images } from '../images/images';
import { ScaledIcon } from '../images/ScaledIcon';
import { Placeholder } from '../loading/Placeholder';
import { UserBadges } from '../people/UserBadges';
import type { MentionCandidate } from './candidates';

interface Props {
  /** Null while no search is open, which renders nothing. */
  searchedUsersList?: MentionCandidate[] | null;
  searchingTaggedUsers?: boolean;
  tagSearchTerm?: string | null;
  /** Set only when the search has failed. */
  onRetry?: () => void;
  selectedTaggingUser: (user: MentionCandidate) => void;
  /** The maximum height; a fifth of the window by default. */
  searchResultsHeight?: number;
  style?: StyleProp<ViewStyle>;
}

/**
 * Suggests users for the mention being typed. Any scroll view around it needs
 * `keyboardShouldPersistTaps`, or the first tap only closes the keyboard.
 */
export function MentionSuggestionList({
  searchedUsersList = null,
  selectedTaggingUser,
  searchResultsHeight,
  style,
  ...search
}: Props) {
  const { height } = useWindowDimensions();
  if (!searchedUsersList) return null;

  return (
    <View style={[styles.frame, { maxHeight: searchResultsHeight ?? height / 5 }, style]}>
      {searchedUsersList.length > 0 ? (
        <ScrollView keyboardShouldPersistTaps="always" nestedScrollEnabled>
          {searchedUsersList.map((user) => (
            <CandidateRow key={user.user_id} onPress={selectedTaggingUser} user={user} />
          ))}
        </ScrollView>
      ) : (
        <View aria-live="polite" style={[styles.empty, { minHeight: height / 10 }]}>
          <NoResults {...search} />
        </View>
      )}
    </View>
  );
}

function NoResults({
  searchingTaggedUsers,
  tagSearchTerm,
  onRetry,
}: Pick<Props, 'searchingTaggedUsers' | 'tagSearchTerm' | 'onRetry'>) {
  if (searchingTaggedUsers) return <CandidatePlaceholders />;
  return onRetry ? (
    <Note title="The search didn’t work.">
      <PressArea hitSlop={11} onPress={onRetry} style={styles.retry}>
        <Text style={[textStyle('medium-bold-linkBlue'), styles.line]}>Try again</Text>
      </PressArea>
    </Note>
  ) : (
    <Note title="No user found.">
      <Text numberOfLines={2} style={[textStyle('medium-regular-darkGrey'), styles.line]}>
        {'We can’t find a user called '}
        <Text style={textStyle('medium-bold-darkGrey')}>@{tagSearchTerm}</Text>
      </Text>
    </Note>
  );
}

const Note = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.note}>
    <ScaledIcon source={images['final-images/no-user-tags.png']} />
    <View style={styles.texts}>
      <Text style={[textStyle('medium-bold-darkGrey'), styles.line]}>{title}</Text>
      {children}
    </View>
  </View>
);

interface CandidateRowProps {
  user: MentionCandidate;
  onPress: (user: MentionCandidate) => void;
}

/** One suggested user in the mention list. */
function CandidateRow({ user, onPress }: CandidateRowProps) {
  const { first_name = '', last_name = '', username, profile_image, user_type } = user;
  const name = `${first_name} ${last_name}`.trim();
  return (
    <PressArea
      aria-label={`${name} @${username}`.trim()}
      onPress={() => onPress(user)}
      style={styles.row}
    >
      <AppImage
        source={
          profile_image ? getImageURI(profile_image) : images['final-images/profile_icon.png']
        }
        style={styles.picture}
      />
      <View style={styles.name}>
        <Text numberOfLines={1} style={[textStyle('large-bold-black'), styles.cut]}>
          {name}
        </Text>
        <UserBadges
          isInfluencer={user.is_influencer && user_type !== 'podcaster'}
          userType={user_type}
        />
      </View>
      <Text numberOfLines={1} style={styles.username}>
        @{username}
      </Text>
    </PressArea>
  );
}

const CandidatePlaceholders = () =>
  (['70%', '50%', '60%'] as const).map((width) => (
    <View key={width} style={styles.bar}>
      <Placeholder width={width} />
    </View>
  ));

const pictureSize = 0.6 * CorValues.commentProfilePicSize;

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  empty: { justifyContent: 'center' },
  note: { alignItems: 'center', flexDirection: 'row', gap: 12 },
  texts: { flex: 1 },
  line: { lineHeight: 22 },
  retry: { alignSelf: 'flex-start' },
  row: { alignItems: 'center', flexDirection: 'row', gap: 8, height: 44 },
  picture: { borderRadius: pictureSize / 2, height: pictureSize, width: pictureSize },
  name: { alignItems: 'center', flexDirection: 'row', flexShrink: 1 },
  cut: { flexShrink: 1 },
  // The username tells people with the same name apart, so the display name is truncated first.
  username: { ...textStyle('large-regular-darkTextGrey'), flexShrink: 0, maxWidth: '50%' },
  bar: { paddingVertical: 7 },
});
