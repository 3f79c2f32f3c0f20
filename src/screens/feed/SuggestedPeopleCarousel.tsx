import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { shallowEqual } from 'react-redux';
import type { NavigationHandle } from '@/core/navigation';
import { useSelector } from '@/core/store';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import type { UserProfileRecord } from '@/server/caches/entityRecords';
import { useCached } from '@/server/caches/useCached';
import * as APIManager from '@/services/APIManager';
import { useSending } from '@/ui_kit/buttons/useSending';
import { FollowButton } from '@/ui_kit/people/FollowButton';
import { PersonCard } from '@/ui_kit/people/PersonCard';
import { openProfile, personOf } from '@/ui_kit/people/person';
import { mixSuggestions } from './mixSuggestions';

/** Loads new suggestions for each connection: the old ones include people followed since. */
export function useNewSuggestions(): void {
  const connection = useSelector(({ apiConnectionCount }) => apiConnectionCount);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new connection must load them again
  useEffect(() => {
    APIManager.getPromotedUserIDs.ask();
    APIManager.getPeopleFollowingYou.ask();
    APIManager.getFriendsofFriendsUserIDs.ask();
    APIManager.getFriendsOfSonaveraTeam.ask();
  }, [connection]);
}

/** Suggested people to follow, shown between posts. Renders nothing while there are none. */
export function SuggestedPeopleCarousel({ navigation }: { navigation: NavigationHandle }) {
  const connection = useSelector(({ apiConnectionCount }) => apiConnectionCount);
  const people = useCached('userProfileDataCache', useSelector(mixSuggestions, shallowEqual));
  if (people.length === 0) return null;

  return (
    <View style={styles.block}>
      <Text role="heading" style={styles.heading}>
        Suggested people to follow
      </Text>
      <ScrollView
        contentContainerStyle={styles.cards}
        horizontal
        // Each connection gets a different selection of people, so remount to scroll back to the
        // start.
        key={connection}
        showsHorizontalScrollIndicator={false}
      >
        {people.map((profile) => (
          <SuggestedPersonCard key={profile.id} navigation={navigation} profile={profile} />
        ))}
      </ScrollView>
    </View>
  );
}

interface CardProps {
  profile: UserProfileRecord;
  navigation: NavigationHandle;
}

function SuggestedPersonCard({ profile, navigation }: CardProps) {
  const { send } = useSending();
  return (
    <PersonCard
      isWide
      onPress={(userID) => openProfile(userID, navigation)}
      onRemove={(userID) => send(() => APIManager.removeSuggestedUserWithUserID.ask(userID))}
      person={personOf(profile)}
    >
      <FollowButton style={styles.button} userID={profile.id} />
    </PersonCard>
  );
}

const { padding } = CorValues;

const styles = StyleSheet.create({
  block: {
    backgroundColor: colours.white,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colours.iconGrey,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  heading: {
    ...textStyle('username-bold-headingBlack'),
    paddingHorizontal: padding,
    paddingTop: padding,
  },
  cards: { gap: 10, padding, paddingTop: 12 },
  button: { height: 36, width: 124 },
});
