/*
 * Offers a paged grid of shows or groups and submits the chosen ones, with one component serving
 * both kinds. A `Kind` supplies the words, the store actions and the mapping from the store's
 * slice to tiles. `useLoader` dispatches the page requests, but the tiles themselves are read from
 * the store, not from the loader's value. `useSelection` then works on the tile ids and passes the
 * choice to the kind's `submit` action.
 */
import { StyleSheet, View } from 'react-native';
import type { RequestResult } from '@/core/requests/RequestResult';
import { type DeferredAction, dispatch, getState, type RootState, useSelector } from '@/core/store';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import * as onboarding from '@/state/account/OnboardingActionCreators';
import { clearOfFoot } from '@/ui_kit/frames/FloatingFoot';
import { RowList } from '@/ui_kit/lists/RowList';
import { useLoader } from '@/ui_kit/loading/useLoader';
import { OnboardingTitle } from '../OnboardingTitle';
import { belowTitle, ListFoot } from '../StepFrame';
import { UserTile, UserTilePlaceholders } from './UserTile';
import { useSelection } from './useSelection';

// Not used by the app yet.

type Request = DeferredAction<Promise<RequestResult>>;

/**
 * What `Suggestions` needs to know about shows or groups. `first` and `more` must put their
 * results in the slice that `tilesOf` reads, because the grid has no other source.
 */
interface Kind {
  noun: string;
  purpose: string;
  tilesOf: (slice: RootState['onBoarding']) => { id: number; picture?: string; name?: string }[];
  first: () => Request;
  more: () => Request;
  submit: (ids: number[]) => Request;
}

/**
 * `satisfies` checks each entry against `Kind` but keeps the literal keys, from which
 * `recommendationType` gets its type.
 */
const kinds = {
  SHOWS: {
    noun: 'shows',
    purpose: ' to subscribe to',
    tilesOf: ({ podcastsDetailsArray: shows }) =>
      shows.map((show) => ({ id: show.podcast_id, picture: show.image, name: show.title })),
    first: onboarding.getTrendingPodcasts,
    more: onboarding.getMoreTrendingPodcasts,
    submit: onboarding.subscribeToPodcasts,
  },
  GROUPS: {
    noun: 'groups',
    purpose: ' to join',
    tilesOf: ({ groupsDetailsArray: groups }) =>
      groups.map((group) => ({ id: group.group_id, picture: group.group_photo, name: group.name })),
    first: onboarding.getTrendingGroups,
    more: onboarding.getMoreTrendingGroups,
    submit: onboarding.joinMultipleGroups,
  },
} satisfies Record<string, Kind>;

interface Props {
  recommendationType?: keyof typeof kinds;
  goToNextPage: () => void;
}

/** Suggests shows to subscribe to, or groups to join, based on the user's interests. */
export const ShowsAndGroupsStep = ({ recommendationType = 'GROUPS', goToNextPage }: Props) => (
  <Suggestions key={recommendationType} kind={kinds[recommendationType]} onDone={goToNextPage} />
);

/**
 * `ShowsAndGroupsStep` keys this component by the recommendation type. A change of type therefore
 * remounts it, and pages or selected ids of one kind never carry over to the other.
 */
function Suggestions({ kind, onDone }: { kind: Kind; onDone: () => void }) {
  const { noun, purpose, tilesOf, first, more, submit } = kind;

  // The end of the list is found by comparing tile counts around the request. Growth from 30 to 45
  // tiles allows another page; 45 before and after leaves `loadMore` undefined, which stops the
  // paging. Page 1 compares with 0, so tiles already in the store can't make a filled first page
  // look like no growth.
  const { state, reason, value, pages, loadPage, loadNext } = useLoader(noun, async (page) => {
    // A function, because the count must be read from the store again after the request.
    const count = () => tilesOf(getState().onBoarding).length;
    const before = page === 1 ? 0 : count();
    const reply = await dispatch(page === 1 ? first() : more());
    return reply.ok ? { ok: true, value: { hasGrown: count() > before } } : reply;
  });
  const loadStatus = {
    state,
    reason,
    // After a failed later page, this asks for that next page again and keeps the loaded ones.
    // With no page loaded, it starts over at page 1.
    tryAgain: () => (pages > 0 ? loadNext() : loadPage(1)),
    loadMore: value?.hasGrown ? () => loadNext() : undefined,
  };

  const slice = useSelector(({ onBoarding }) => onBoarding);
  // Tiles that the store holds from before stay hidden until this component has loaded a page
  // itself.
  const tiles = pages > 0 ? tilesOf(slice) : [];
  const ids = tiles.map(({ id }) => id);
  const { selected, toggle, button } = useSelection(ids, {
    startsWith: 'none',
    // Sends the ids in grid order instead of tap order: with tiles 4, 7, 9 and taps on 9, then 4,
    // it submits [4, 9].
    send: (chosen) => dispatch(submit(ids.filter((id) => chosen.includes(id)))),
    onDone,
  });

  return (
    <>
      <RowList
        columns={3}
        loadStatus={loadStatus}
        empty={null}
        failure={`The ${noun} could not be loaded.`}
        header={
          <View style={belowTitle}>
            <OnboardingTitle title="Based on your interests" />
            <Text style={styles.line}>
              Select{' '}
              <Text style={textStyle('onboardingDescription-bold-headingBlack')}>{noun}</Text>
              {purpose}
            </Text>
          </View>
        }
        keyOf={({ id }) => id}
        listContainerStyles={clearOfFoot}
        placeholder={<UserTilePlaceholders isSquare />}
        renderRow={({ id, picture, name }) => (
          <UserTile
            imageSource={picture}
            isSelected={selected.includes(id)}
            isSquare
            onImagePress={() => toggle(id)}
            userName={name}
          />
        )}
        rows={tiles}
      />
      <ListFoot {...button} buttonText="Done" canContinue={state !== 'loading'} />
    </>
  );
}

const styles = StyleSheet.create({
  line: {
    ...textStyle('onboardingDescription-regular-headingBlack'),
    marginTop: CorValues.padding,
  },
});
