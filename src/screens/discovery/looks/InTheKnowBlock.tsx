import { StyleSheet, View } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import type { InTheKnowPerson } from '@/state/discovery/records';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { Carousel, CarouselPlaceholder } from '@/ui_kit/lists/Carousel';
import { Placeholder } from '@/ui_kit/loading/Placeholder';
import { PersonName } from '@/ui_kit/people/PersonName';
import { PersonPicture } from '@/ui_kit/people/PersonPicture';
import { handleOf, nameOf, openProfile, userTypeOf } from '@/ui_kit/people/person';
import { CarouselTile, CarouselTilePlaceholder, TileCover } from '@/ui_kit/tiles/CarouselTile';

const pictureSize = 36;
const showTile = { size: 100, isTitleOnly: true };

interface Props {
  person: InTheKnowPerson;
  navigation: NavigationHandle;
}

/** One person of "People in the know like", above a carousel of the shows that they like. */
export const InTheKnowBlock = ({ person, navigation }: Props) => (
  <View style={styles.block}>
    <PressArea onPress={() => openProfile(person.user_id, navigation)} style={styles.person}>
      <PersonPicture person={person} size={pictureSize} />
      <View style={styles.name}>
        <PersonName isInfluencer userType={userTypeOf(person)}>
          {nameOf(person)}
        </PersonName>
      </View>
      <Text numberOfLines={1} style={styles.handle}>
        {handleOf(person)}
      </Text>
    </PressArea>
    <Carousel
      items={person.listened_podcasts}
      keyOf={({ podcast_id }) => podcast_id}
      renderItem={({ podcast_id: podcastID, image, title }) => (
        <CarouselTile
          {...showTile}
          onPress={() =>
            AppManager.gotoPage(navigablePages.podcastDetails, { podcastID }, false, navigation)
          }
          title={title}
        >
          <TileCover size={showTile.size} uri={image} />
        </CarouselTile>
      )}
    />
  </View>
);

export const InTheKnowPlaceholder = () => (
  <View style={styles.block}>
    <View style={styles.person}>
      <Placeholder height={pictureSize} radius={pictureSize / 2} width={pictureSize} />
      <Placeholder height={15} width={100} />
    </View>
    <CarouselPlaceholder tile={<CarouselTilePlaceholder {...showTile} />} />
  </View>
);

const styles = StyleSheet.create({
  block: { gap: 2, paddingBottom: CorValues.halfPadding },
  person: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: CorValues.halfPadding,
    height: 44,
    marginHorizontal: CorValues.padding,
  },
  name: { maxWidth: '65%' },
  handle: { ...textStyle('medium-regular-darkIconGrey'), flex: 1 },
});
