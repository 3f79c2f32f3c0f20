/*
 * Loads suggested people, shows them as rows of checkboxes and follows those still selected when
 * the user continues. `useRequest` supplies the rows and the load status, and `useSelection` turns
 * their ids into the selection and the button's behaviour. With nothing selected, continuing calls
 * `goToNextScreen` without a request. That is also the way out when the list is empty or could not
 * be loaded, because the button is blocked only during loading.
 */
import { type ImageRequireSource, StyleSheet, View } from 'react-native';
import { dispatch } from '@/core/store';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import { followMultipleUsers } from '@/state/account/OnboardingActionCreators';
import { getVerifiedPeople } from '@/state/discovery/SearchActionCreators';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { clearOfFoot } from '@/ui_kit/frames/FloatingFoot';
import { AppImage } from '@/ui_kit/images/AppImage';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { RowList } from '@/ui_kit/lists/RowList';
import { useRequest } from '@/ui_kit/loading/useRequest';
import { PersonRow, PersonRowPlaceholder } from '@/ui_kit/people/PersonRow';
import { nameOf } from '@/ui_kit/people/person';
import { OnboardingTitle } from '../OnboardingTitle';
import { belowTitle, ListFoot } from '../StepFrame';
import { marks } from './UserTile';
import { useSelection } from './useSelection';

const nobody: ImageRequireSource = require('../../../../../final-assets/images/onboarding/no-suggestions.png');
/**
 * Shared by the real icon and the placeholder's end, so the row keeps its layout when the people
 * arrive.
 */
const mark = { height: 30, width: 30 };

/** The people whom the server suggests, all selected at first. */
export function RecommendedPeopleStep({ goToNextScreen }: { goToNextScreen: () => void }) {
  // `value` is undefined until there is an answer. The empty default lets the selection and the
  // list work with no rows in the meantime.
  const { value: people = [], ...loadStatus } = useRequest(null, () =>
    dispatch(getVerifiedPeople(50)),
  );
  // Until the first tap, "all" means whichever ids are passed in on this render. People who arrive
  // after the first render are therefore selected without an effect to copy them into state.
  const { selected, allSelected, toggle, toggleAll, button } = useSelection(
    people.map(({ user_id }) => user_id),
    {
      startsWith: 'all',
      send: (ids) => dispatch(followMultipleUsers(ids)),
      onDone: goToNextScreen,
    },
  );
  // The link switches between everything and nothing. With 50 people selected, a press clears them
  // all; with 49 selected, the title offers the suggestions and a press selects all 50 again. An
  // empty list counts as "all selected", so the link is hidden then.
  const link = {
    title: allSelected ? 'Or select individually' : 'Or use our suggestions!',
    isVisible: people.length > 0,
    onPress: toggleAll,
  };

  return (
    <>
      <RowList
        loadStatus={loadStatus}
        empty={
          <View style={styles.empty}>
            <AppImage resizeMode="contain" source={nobody} style={styles.emptyPicture} />
            <Text style={styles.emptyText}>You are currently following all suggested users</Text>
          </View>
        }
        failure="Our suggestions could not be loaded."
        header={<OnboardingTitle style={belowTitle} title="Here are people we recommend" />}
        keyOf={({ user_id }) => user_id}
        listContainerStyles={clearOfFoot}
        placeholder={
          <Placeholders count={6}>
            <PersonRowPlaceholder end={mark} style={styles.row} />
          </Placeholders>
        }
        renderRow={(person) => {
          // Drives both the spoken state and the icon, so the two can't disagree.
          const isSelected = selected.includes(person.user_id);
          return (
            <PressArea
              aria-checked={isSelected}
              aria-label={nameOf(person)}
              onPress={() => toggle(person.user_id)}
              role="checkbox"
            >
              <PersonRow person={person} style={styles.row}>
                <AppImage source={isSelected ? marks.selectedRow : marks.unselected} style={mark} />
              </PersonRow>
            </PressArea>
          );
        }}
        rows={people}
      />
      <ListFoot {...button} canContinue={loadStatus.state !== 'loading'} link={link} />
    </>
  );
}

const styles = StyleSheet.create({
  // Touches go to the surrounding checkbox, not to the row's picture or name.
  row: { marginHorizontal: 0, pointerEvents: 'none' },
  empty: { alignItems: 'center', gap: CorValues.padding },
  emptyPicture: { height: 100, width: 100 },
  emptyText: { ...textStyle('large-medium-darkIconGrey'), textAlign: 'center' },
});
