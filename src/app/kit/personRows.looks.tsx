import { ScrollView, View } from 'react-native';
import { AcceptOrDecline } from '@/ui_kit/people/AcceptOrDecline';
import { FollowButton } from '@/ui_kit/people/FollowButton';
import { cardButton, PersonCard, PersonCardPlaceholder } from '@/ui_kit/people/PersonCard';
import { PersonRow, PersonRowPlaceholder } from '@/ui_kit/people/PersonRow';
import type { Person } from '@/ui_kit/people/person';
import { RowButton } from '@/ui_kit/people/RowButton';
import { UserListItem } from '@/ui_kit/people/UserListItem';
import type { Look } from './Look';
import { missingPicture, pictures } from './sampleImages';

const nothing = () => {};
const wrapped = { flexDirection: 'row', flexWrap: 'wrap', gap: 12, padding: 16 } as const;

/** Sample users have high ids, so that they never collide with real ones. */
const lena: Person = {
  user_id: 91_001,
  first_name: 'Lena',
  last_name: 'Voss',
  username: 'lena',
  profile_image: pictures[0],
  user_bio: 'Sound and silence',
  is_podcaster: true,
};
const long: Person = {
  user_id: 91_002,
  first_name: 'Maximiliane',
  last_name: 'von Hohenstein-Featherstonehaugh',
  username: 'maximiliane_von_hohenstein',
  profile_image: pictures[1],
  user_bio: 'Night trains, long walks and everything that has to do with either of them, at length',
  is_influencer: true,
  is_podcaster: true,
};
const bare: Person = { user_id: 91_003, username: 'noor' };
const lost: Person = {
  user_id: 91_004,
  first_name: 'Gwen',
  username: 'gwen',
  profile_image: missingPicture,
};

const demoUsers = [
  { user_id: 2, first_name: 'Omar', last_name: 'Reyes', is_private: false },
  { user_id: 3, first_name: 'Priya', last_name: 'Nair', is_private: true },
];

const Cards = ({ isWide = false }) => (
  <ScrollView contentContainerStyle={{ gap: 12, padding: 16 }} horizontal>
    {[long, bare].map((person) => (
      <PersonCard
        isWide={isWide}
        key={person.user_id}
        onPress={nothing}
        onRemove={isWide ? nothing : undefined}
        person={person}
      >
        <FollowButton isFollowing={person === bare} style={cardButton} userID={person.user_id} />
      </PersonCard>
    ))}
    <PersonCardPlaceholder isWide={isWide} />
  </ScrollView>
);

export const personRows: Look[] = [
  {
    name: 'Follow buttons, yellow and blue',
    look: (
      <>
        {(['yellow', 'blue'] as const).map((buttonStyle) => (
          <View key={buttonStyle} style={wrapped}>
            <FollowButton buttonStyle={buttonStyle} userID={91_011} />
            <FollowButton buttonStyle={buttonStyle} isFollowing userID={91_012} />
            <FollowButton buttonStyle={buttonStyle} isPrivate isRequested userID={91_013} />
            <FollowButton buttonStyle={buttonStyle} parentComponentLoading userID={91_014} />
          </View>
        ))}
      </>
    ),
  },
  {
    name: 'With a bio, a long one, nothing but a handle, a lost picture; the placeholder',
    look: (
      <>
        {[lena, long, bare, lost].map((person) => (
          <PersonRow key={person.user_id} onPress={nothing} person={person}>
            <FollowButton userID={person.user_id} />
          </PersonRow>
        ))}
        <PersonRowPlaceholder />
      </>
    ),
  },
  {
    name: 'Ranked',
    look: (
      <>
        {[lena, long].map((person, index) => (
          <PersonRow
            key={person.user_id}
            onPress={nothing}
            person={person}
            position={1 + 99 * index}
            tickOnPicture
          >
            <FollowButton buttonStyle="blue" userID={person.user_id} />
          </PersonRow>
        ))}
        <PersonRowPlaceholder end={{ height: 20, width: 50 }} isRanked />
      </>
    ),
  },
  {
    name: 'Asking, invited, to be promoted, with both texts',
    look: (
      <>
        <PersonRow onPress={nothing} person={long} shows="handle">
          <AcceptOrDecline onAnswer={nothing} title="Confirm" />
        </PersonRow>
        <PersonRow onPress={nothing} person={lena}>
          <RowButton isOutlined title="Invited" />
        </PersonRow>
        <PersonRow onPress={nothing} person={lena} shows="nothing">
          <RowButton onPress={nothing} title="Promote" />
        </PersonRow>
        <PersonRow onPress={nothing} person={lena} shows="both" />
        <PersonRowPlaceholder end={null} />
      </>
    ),
  },
  { name: 'Cards', look: <Cards /> },
  { name: 'Wide cards', look: <Cards isWide /> },
  {
    name: 'People of the demo service on both roads, for whoever is signed in there',
    look: (
      <>
        {demoUsers.map((person) => (
          <View key={person.user_id}>
            <PersonRow person={person}>
              <FollowButton isPrivate={person.is_private} userID={person.user_id} />
            </PersonRow>
            <UserListItem
              profileImage={null}
              userID={person.user_id}
              userItemCCType="button"
              username={person.first_name}
            />
          </View>
        ))}
      </>
    ),
  },
];
