import { StyleSheet, View } from 'react-native';
import { useNarrowWindow } from '@/core/device/useNarrowWindow';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { SearchField } from '@/ui_kit/fields/SearchField';
import { images } from '@/ui_kit/images/images';
import { EmptyState } from '@/ui_kit/lists/EmptyState';
import { Pending } from '@/ui_kit/loading/Pending';
import { CoverTile, coverWidth } from '@/ui_kit/tiles/CoverTile';
import { TileGrid } from '@/ui_kit/tiles/TileGrid';
import { StageFrame } from './StageFrame';
import type { ItunesID, ShowChoice } from './useShowChoice';

// Not used by the app yet.

interface Props extends ShowChoice {
  isBusy: boolean;
  onNext: (itunesID: ItunesID) => void;
}

export function ChoosingStage({ isBusy, onNext, ...choice }: Props) {
  const picked = choice.selectedPodcastItunesID;
  const isNarrow = useNarrowWindow();
  return (
    <StageFrame
      button={picked === null ? undefined : { loading: isBusy, onNext: () => onNext(picked) }}
      head={
        <>
          <SearchField
            font={isNarrow ? 'medium-medium-black' : undefined}
            maxLength={100}
            placeholder="Search for your favorite podcast"
            search={choice.search}
          />
          <Text role="heading" style={textStyle('large-bold-black')}>
            Recommended
          </Text>
        </>
      }
      title="Share your first show!"
      titleStyle="extraLarge-bold-black"
    >
      <View style={styles.results}>
        <Results {...choice} />
      </View>
    </StageFrame>
  );
}

function Results({ loadStatus, search, searchResults, ...choice }: ShowChoice) {
  const picked = choice.selectedPodcastItunesID;
  if (loadStatus.state !== 'ready') {
    return <Pending loadStatus={loadStatus} failure="The podcasts could not be loaded." />;
  }
  if (searchResults.length === 0) return <NothingFound term={search.text} />;
  return (
    <TileGrid>
      {searchResults.map(({ itunesID, title, image = '' }) => (
        <CoverTile
          coverImage={image}
          itemID={itunesID}
          itemPressed={choice.podcastSearchResultTapped}
          key={itunesID || title}
          mainTitle={title}
          unselected={picked === null ? undefined : itunesID !== picked}
        />
      ))}
    </TileGrid>
  );
}

const NothingFound = ({ term }: { term: string }) => (
  <EmptyState
    heading="No podcast found"
    imageBackgroundColour={colours.defaultGrey}
    imageSource={images['final-images/magnifier.png']}
    style={styles.nothing}
  >
    <Text style={styles.explanation}>
      {"We couldn't find a podcast with "}
      <Text style={textStyle('large-bold-headingBlack')}>"{term}"</Text>
      {' in its name'}
    </Text>
  </EmptyState>
);

const styles = StyleSheet.create({
  // About two rows of tiles, so that the search field doesn't jump while the user types.
  results: { minHeight: 2 * (AppManager.getPercentageWidth(coverWidth) + 68) },
  nothing: { paddingTop: CorValues.doublePadding },
  explanation: {
    ...textStyle('large-regular-headingBlack'),
    marginTop: CorValues.halfPadding,
    maxWidth: '100%',
    textAlign: 'center',
  },
});
