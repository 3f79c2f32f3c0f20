/*
 * Builds the gallery entries for the group components: photos, found rows, membership buttons, the
 * other row looks and tiles. A few group records are combined by spreading, so each variant states
 * only what differs from its base, and one list of four standings feeds both the result rows and
 * the buttons of a group page. The elements are created once, when the module loads.
 */
import { ScrollView, View } from 'react-native';
import { colours } from '@/core/theme';
import { GroupPhoto } from '@/ui_kit/groups/GroupPhoto';
import { GroupRow, GroupRowPlaceholder } from '@/ui_kit/groups/GroupRow';
import { GroupTile } from '@/ui_kit/groups/GroupTile';
import { MembershipButton } from '@/ui_kit/groups/MembershipButton';
import { CarouselTilePlaceholder } from '@/ui_kit/tiles/CarouselTile';
import type { Look } from './Look';
import { missingPicture, pictures } from './sampleImages';

/**
 * Stands in for press handlers, so that a press changes nothing in the gallery.
 */
const nothing = () => {};
/**
 * Without "as const" the type of flexDirection and flexWrap would widen to string, which a View
 * style does not accept.
 */
const wrapped = { flexDirection: 'row', flexWrap: 'wrap', gap: 12, padding: 16 } as const;

/** Sample groups have high ids, so that they never collide with real ones. */
const night = {
  group_id: 90_001,
  name: 'Night Listeners',
  description: 'For those who can’t sleep',
  group_photo: pictures[4],
  member_count: 12,
  member_pictures: pictures,
};
/**
 * Keeps the member count and pictures of night, while the long name and description show how a
 * layout wraps or cuts them.
 */
const long = {
  ...night,
  name: 'The Society for the Appreciation of Very Long Interviews',
  description:
    'Three hours at the least, no cuts, no music, and then we talk about it for three more',
  group_photo: pictures[3],
  is_group_private: true,
};
/**
 * Has no description, member count or member pictures, so it shows what a component does when the
 * optional fields are absent.
 */
const bare = { group_id: 90_002, name: 'Book Room', group_photo: missingPicture };

/**
 * One group for each standing: open, private, asked, joined. The spreads repeat ids, as three of
 * the four start from night, so the map numbers them 90010 to 90013. The lists below use group_id
 * as their React key, and would have duplicates without this step.
 */
const standings = [
  night,
  long,
  { ...bare, is_group_private: true, is_user_pending: true },
  { ...night, is_user_member: true },
].map((group, index) => ({ ...group, group_id: 90_010 + index }));

export const groups: Look[] = [
  {
    name: 'Pictures: private, to edit, none',
    look: (
      <View style={[wrapped, { backgroundColor: colours.splashYellow }]}>
        <GroupPhoto isPrivate size={100} source={{ uri: pictures[4] }} />
        <GroupPhoto editMe onPress={nothing} size={140} source={{ uri: pictures[3] }} />
        <GroupPhoto size={60} source={{}} />
      </View>
    ),
  },
  {
    name: 'Found: to join, to ask, asked, joined',
    look: (
      <>
        {standings.map((group) => (
          <GroupRow group={group} key={group.group_id} look="result" onPress={nothing} />
        ))}
        <GroupRowPlaceholder look="result" />
      </>
    ),
  },
  {
    name: 'The same on the page of a group',
    look: (
      <View style={wrapped}>
        {standings.map((group) => (
          <MembershipButton
            group={group}
            key={group.group_id}
            place="page"
            style={{ width: '47%' }}
          />
        ))}
      </View>
    ),
  },
  ...(['preview', 'listed', 'membership', 'choice'] as const).map((look) => ({
    name: `Rows: ${look}`,
    look: (
      <>
        <GroupRow group={long} look={look} onPress={nothing} />
        <GroupRow group={bare} look={look} onPress={nothing} />
        <GroupRowPlaceholder look={look} />
      </>
    ),
  })),
  {
    name: 'Tiles',
    look: (
      <ScrollView contentContainerStyle={{ gap: 12, padding: 16 }} horizontal>
        <GroupTile group={long} onPress={nothing} />
        <CarouselTilePlaceholder />
        <GroupTile group={bare} onPress={nothing} />
      </ScrollView>
    ),
  },
];
