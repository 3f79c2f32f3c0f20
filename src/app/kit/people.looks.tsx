/*
 * Shows how people appear: as rows with the different buttons, as pictures, as badges and as
 * groups of members. Rows to follow take their state from the shared profile cache, so one
 * component first puts sample records there. The rows to choose keep their state in WithState, and
 * the rest are fixed elements. Ids tie the rows to the cached records, so the two have to be
 * changed together.
 */
import { useEffect } from 'react';
import { View } from 'react-native';
import { followStatuses } from '@/core/constants/server';
import { CorValues, colours } from '@/core/theme';
import { putRecords } from '@/server/caches/entityCaches';
import { MemberPictures } from '@/ui_kit/people/MemberPictures';
import { ProfilePicture } from '@/ui_kit/people/ProfilePicture';
import { UserBadges } from '@/ui_kit/people/UserBadges';
import { UserListItem } from '@/ui_kit/people/UserListItem';
import type { Look } from './Look';
import { missingPicture, pictures } from './sampleImages';
import { WithState } from './WithState';

/**
 * Typed "as const" so that the flex values stay literal types that a View accepts.
 */
const row = {
  alignItems: 'center',
  backgroundColor: colours.defaultGrey,
  flexDirection: 'row',
  flexWrap: 'wrap',
  gap: 16,
  padding: 16,
} as const;
/**
 * The default keeps first a string even if there were no pictures. The others start at the second
 * picture, so others[0] is pictures[1], and others[3], the highest index used below, needs at
 * least five pictures.
 */
const [first = '', ...others] = pictures;
/**
 * Shared by nearly all the profile pictures below, so that they differ by shape, size and badge
 * and not by image.
 */
const source = { uri: first };
const nothing = () => {};

/**
 * Long enough to compete with the badges and the button for the width of a row.
 */
const longName = 'Maximiliane von Hohenstein-Featherstonehaugh';
/**
 * Used as it is in some rows, and extended in the described row to test the limit on its lines.
 */
const longBio = 'Night trains, long walks and everything that has to do with either of them';

/**
 * The statuses come from the server constants, so the samples follow if those values change. The
 * array below pairs them with ids by order: 90001 is followed, 90002 is not, 90003 is pending and
 * 90004 has an undefined status.
 */
const { following, notFollowing, pending } = followStatuses;

/** Sample users have high ids, so that they never collide with real ones. */
const samplePeople = [following, notFollowing, pending, undefined].map(
  (following_status, index) => ({
    id: 90_001 + index,
    follow_data: { following_status },
  }),
);

/**
 * A component and not a plain element, because filling the cache needs an effect. The userID of
 * each row picks one of the records above, so reordering those changes which state a row shows.
 */
function RowsToFollow() {
  // The effect runs after the first render, so the rows are drawn once before the records are
  // stored. Writing to the cache during render would be a side effect in the wrong place. The
  // empty dependency list limits it to once per mount.
  useEffect(() => putRecords('userProfileDataCache', samplePeople), []);
  // The "as const" keeps 'button' from widening to string. The object is spread first in each row,
  // so a later prop wins: the third row replaces the shared picture with null.
  const person = { profileImage: first, userItemCCType: 'button' } as const;
  return (
    <>
      <UserListItem {...person} shortBio="Sound and silence" userID={90_001} username="Lena Voss" />
      <UserListItem
        {...person}
        influencer
        shortBio={longBio}
        userID={90_002}
        userType="podcaster"
        username={longName}
      />
      <UserListItem {...person} profileImage={null} userID={90_003} username="Priya Nair" />
      <UserListItem
        {...person}
        influencer
        searchView
        userHandle="omar"
        userID={90_004}
        username="Omar Reyes"
      />
    </>
  );
}

/**
 * No records are stored here for users 1 to 3, whose state depends on the service and on who is
 * signed in. In the rows to choose, start sets both the first state and the name: false gives the
 * short name unchosen, true the long name chosen, and a press flips either. The member entries
 * vary the count apart from the pictures, such as a count of 5 with a single picture or with none,
 * as the two need not agree.
 */
export const people: Look[] = [
  { name: 'Rows of people to follow; the last is not known yet', look: <RowsToFollow /> },
  {
    name: 'People of the demo service, for whoever is signed in there',
    look: (
      <>
        <UserListItem profileImage={null} userID={1} userItemCCType="button" username="Dana Demo" />
        <UserListItem
          profileImage={null}
          userID={2}
          userItemCCType="button"
          username="Omar Reyes"
        />
        <UserListItem
          profileImage={null}
          userID={3}
          userItemCCType="button"
          username="Priya Nair"
        />
      </>
    ),
  },
  {
    name: 'Rows of people who are blocked, chosen, asking, described',
    look: (
      <>
        {['Unblock', 'Unblocking'].map((title) => (
          <UserListItem
            buttonType="BLOCK"
            key={title}
            profileImage={others[0]}
            shortBio={longBio}
            userButtonTitle={title}
            userID={5}
            userItemCCType="button"
            username="Sam Suspended"
          />
        ))}
        {[false, true].map((start) => (
          <WithState key={String(start)} start={start}>
            {(isChosen, setChosen) => (
              <UserListItem
                buttonIsActiveState={isChosen}
                profileImage={others[1]}
                shortBio="dana"
                userButtonPressed={() => setChosen(!isChosen)}
                userID={6}
                userItemCCType="select"
                userType="podcaster"
                username={start ? longName : 'Dana Demo'}
              />
            )}
          </WithState>
        ))}
        <UserListItem
          influencer
          profileImage={others[2]}
          shortBio="Wants to follow you"
          userID={7}
          userItemCCType="prompt"
          username="Gwen Night"
        />
        <UserListItem
          influencer
          profileImage={others[3]}
          shortBio={`${longBio}, in two lines at the most, whatever else there is to say`}
          userHandle="night"
          userID={8}
          userItemCCType="description"
          username="Noor Night"
        />
      </>
    ),
  },
  {
    name: 'Profile pictures: plain, influencer, podcaster, square, ringed, without a picture',
    look: (
      <View style={row}>
        <ProfilePicture onPress={nothing} size={CorValues.suggestedFriendPicSize} source={source} />
        <ProfilePicture influencer onPress={nothing} size={88} source={source} />
        <ProfilePicture onPress={nothing} size={88} source={source} userType="podcaster" />
        <ProfilePicture isSquare onPress={nothing} size={88} source={source} />
        <ProfilePicture border influencer onPress={nothing} size={88} source={source} />
        <ProfilePicture influencer onPress={nothing} size={88} source={{ uri: '' }} />
      </View>
    ),
  },
  {
    name: 'The smallest, the one of a row, the one to edit',
    look: (
      <View style={row}>
        <ProfilePicture influencer picClickDisabled size={24} source={source} />
        <ProfilePicture influencer picClickDisabled size={45} source={source} />
        <ProfilePicture editMe influencer onPress={nothing} size={120} source={source} />
      </View>
    ),
  },
  {
    name: 'Badges after a name',
    look: (
      <View style={row}>
        <UserBadges isInfluencer />
        <UserBadges userType="podcaster" />
        <UserBadges isInfluencer userType="podcaster" />
      </View>
    ),
  },
  {
    name: 'Members: one, a few, many with one picture missing, none known',
    look: (
      <View style={{ gap: 24, padding: 16 }}>
        <MemberPictures memberCount={1} memberPictures={[first]} onMemberCountPressed={nothing} />
        <MemberPictures memberCount={5} memberPictures={[first]} onMemberCountPressed={nothing} />
        <MemberPictures disableOnPress memberCount={1234} memberPictures={others} />
        <MemberPictures disableOnPress memberCount={12} memberPictures={[missingPicture, first]} />
        <MemberPictures memberCount={5} onMemberCountPressed={nothing} />
      </View>
    ),
  },
];
