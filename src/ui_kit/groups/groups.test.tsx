/*
 * Checks that the membership button of a search result and the one on the group's page stay in
 * step, since both read their group from the store. Each case puts the group in both slices,
 * renders both places, presses the buttons it finds, and then compares the requests sent and the
 * labels shown.
 */
import '@/testing/phone';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { getState, store, useSelector } from '@/core/store';
import type { GroupToJoin } from '@/state/groups/membershipStatus';
import { delayResponses, pathsOf, serve } from '@/testing/service';
import { putSlices, resetStore, signIn } from '@/testing/store';
import { GroupRow } from './GroupRow';
import { MembershipButton } from './MembershipButton';

const join = 'v2/groups/join-a-group';
const leave = 'v2/groups/leave-group';

/** The same group among the results of a search, and on its page. */
function ListAndPage() {
  const [found] = useSelector(({ search }) => search.groupSearchResultsArray);
  const open = useSelector(({ groups }) => groups.groupDetails);
  return (
    <>
      {found && <GroupRow group={found} look="result" onPress={() => {}} />}
      <MembershipButton group={{ ...open, group_id: 5 }} place="page" />
    </>
  );
}

async function show(flags: Partial<GroupToJoin>) {
  resetStore();
  signIn();
  const group = { group_id: 5, name: 'Owls', member_pictures: [], ...flags };
  const { search, groups } = getState();
  putSlices({
    search: { ...search, groupSearchResultsArray: [group] },
    groups: { ...groups, groupDetails: group },
  });
  await render(
    <Provider store={store}>
      <ListAndPage />
    </Provider>,
  );
}

/**
 * Matches the button by its label, whatever the status: 'Joined Group' contains "join" and
 * 'Request Pending' contains "pending". When nothing matches, the result is an empty list and not
 * an error, which the case without a button relies on.
 */
const controls = () => screen.queryAllByRole('button', { name: /join|pending/i });
const titles = () => controls().map(({ props }) => props.accessibilityLabel);
/**
 * The timer fires after the promise callbacks that are already queued, so an answered request has
 * reached the store and the screen before the next check.
 */
const settle = () => act(() => new Promise<void>((resolve) => setTimeout(resolve)));
/**
 * The list of buttons is read once, before the first press, so the second button is pressed as
 * well, although the first press has already started a request for the same group.
 */
async function pressEach() {
  for (const control of controls()) await fireEvent.press(control);
  await settle();
}

const closed = { is_group_private: true };

// Each row has the group's flags, the path expected, and the labels after success, list first and
// page second. A pending flag counts only for a private group: on an open one the button still
// joins, and ends as 'Joined Group'.
test.each([
  [{}, join, ['Joined Group', 'Joined group']],
  [{ is_user_pending: true }, join, ['Joined Group', 'Joined group']],
  [closed, join, ['Pending', 'Request Pending']],
  [{ is_user_member: true, is_user_admin: true }, leave, ['Join group', 'Join group']],
  [{ ...closed, is_user_member: true }, leave, ['Request to join', 'Request to join']],
])('%j is sent once to %s, and shows in both places', async (flags, path, after) => {
  const received = serve({ [path]: {} });
  // Holding the answer back keeps the request open, so both buttons can be seen busy and the
  // second press can be shown to send nothing.
  const answer = delayResponses(path);
  await show(flags);
  await pressEach();
  expect(screen.getAllByRole('button', { busy: true })).toHaveLength(2);
  expect(pathsOf(received)).toEqual([path]);
  answer();
  await settle();
  expect(titles()).toEqual(after);
});

test.each([
  [{ ...closed, is_user_pending: true }, ['Pending', 'Request Pending']],
  [{ is_user_admin: true }, []],
])('%j has nothing to press', async (flags, shown) => {
  const received = serve({});
  await show(flags);
  await pressEach();
  expect([titles(), received]).toEqual([shown, []]);
});

test('after a refusal the buttons are as they were', async () => {
  // The `detail` in the body makes this a refusal. The labels must stay and the busy state must
  // end, so that the user can try again.
  serve({ [join]: { body: { detail: { user_msg: 'Not today.' } } } });
  await show({});
  await pressEach();
  expect(titles()).toEqual(['Join group', 'Join group']);
  expect(screen.queryByRole('button', { busy: true })).toBeNull();
});
