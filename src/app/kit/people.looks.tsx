import { View } from 'react-native';
import { CorValues, colours } from '@/core/theme';
import { MemberPictures } from '@/ui_kit/people/MemberPictures';
import { ProfilePicture } from '@/ui_kit/people/ProfilePicture';
import { UserBadges } from '@/ui_kit/people/UserBadges';
import type { Look } from './Look';
import { missingPicture, pictures } from './madeUp';

const row = {
  alignItems: 'center',
  backgroundColor: colours.defaultGrey,
  flexDirection: 'row',
  flexWrap: 'wrap',
  gap: 16,
  padding: 16,
} as const;
const [first = '', ...others] = pictures;
const source = { uri: first };
const nothing = () => {};

export const people: Look[] = [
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
