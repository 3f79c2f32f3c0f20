import { ScrollView, View } from 'react-native';
import { colours } from '@/core/theme';
import { CommonStyles } from '@/ui_kit/CommonStyles';
import { CoverTile } from '@/ui_kit/tiles/CoverTile';
import { ListImageMosaic } from '@/ui_kit/tiles/ListImageMosaic';
import { SquareTile } from '@/ui_kit/tiles/SquareTile';
import type { Look } from './Look';
import { missingPicture, picture, pictures } from './sampleImages';

const [first = '', second = '', third = ''] = pictures;
const nothing = () => {};
const long = 'A title that goes on for longer than two lines of any tile have room for';

export const tiles: Look[] = [
  {
    name: 'Cover tiles in a grid',
    look: (
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', padding: 16 }}>
        <CoverTile
          coverImage={first}
          itemID={1}
          itemPressed={nothing}
          mainTitle="The Long Way Home"
          semiTitle="Lena Voss"
        />
        <CoverTile coverImage={second} itemID={2} itemPressed={nothing} mainTitle="Signal Daily" />
        <CoverTile
          coverImage={third}
          itemID={3}
          itemPressed={nothing}
          mainTitle={long}
          semiTitle={long}
        />
        <CoverTile
          coverImage={missingPicture}
          influencer
          itemID={4}
          itemPressed={nothing}
          mainTitle="No picture"
          recommender="Priya Nair"
        />
        <CoverTile
          coverImage={picture('W', '#3d6b8e', 60)}
          descriptionColour={colours.linkBlue}
          itemID={5}
          itemPressed={nothing}
          mainTitle="Wide cover"
          recommender="Omar"
          semiTitle="In a colour"
        />
        <CoverTile
          coverImage={first}
          itemID={6}
          itemPressed={nothing}
          mainTitle="Left out"
          semiTitle="Of a choice"
          unselected
        />
      </View>
    ),
  },
  {
    name: 'Square tiles in a carousel',
    look: (
      <ScrollView horizontal style={CommonStyles.scroll}>
        <View style={CommonStyles.items}>
          <SquareTile
            coverImage={first}
            itemID={1}
            itemPressed={nothing}
            mainTitle="The Long Way Home"
            semiTitle="Lena Voss"
          />
          <SquareTile
            imageArray={pictures}
            itemID={2}
            itemPressed={nothing}
            mainTitle="For trains"
          />
          <SquareTile
            coverImage={second}
            influencer="Priya Nair"
            itemID={3}
            itemPressed={nothing}
            mainTitle={long}
            semiTitle={long}
          />
          <SquareTile imageArray={[]} itemID={4} itemPressed={nothing} mainTitle="An empty list" />
          <SquareTile coverImage={missingPicture} itemID={5} mainTitle="No picture" />
          <SquareTile itemID={6} mainTitle="No cover" />
        </View>
      </ScrollView>
    ),
  },
  {
    name: 'The artwork of lists, public and private',
    look: (
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 16, padding: 16 }}>
        <ListImageMosaic imageArray={pictures} isPublic />
        <ListImageMosaic imageArray={pictures.slice(0, 3)} isPublic={false} />
        <ListImageMosaic imageArray={pictures.slice(0, 2)} />
        <ListImageMosaic imageArray={[first]} />
        <ListImageMosaic imageHeight={50} imageWidth={50} />
        <ListImageMosaic imageHeight={120} imageWidth={120} isPublic />
        <ListImageMosaic
          imageArray={pictures}
          imageHeight={160}
          imageWidth={160}
          isPublic={false}
        />
      </View>
    ),
  },
];
