/*
 * Renders one pill button whose label, colours and action follow from the membership status that
 * `useMembership` derives from the group. The label also depends on where the button stands; the
 * colours do not. A press goes back through the hook, which dispatches the change.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { colours } from '@/core/theme';
import type { GroupToJoin } from '@/state/groups/membershipStatus';
import { PillButton, pillColours } from '../buttons/PillButton';
import { rowPill } from '../people/RowButton';
import { useMembership } from './useMembership';

interface Props {
  group: GroupToJoin;
  /** Selects the labels, which differ between lists and the group's own page. */
  place?: 'list' | 'page';
  style?: StyleProp<ViewStyle>;
}

const { black, darkGrey, darkYellow, followButtonYellow, white } = colours;
const filled = { ...pillColours(darkYellow, black), spinner: darkGrey };
const outlined = { ...pillColours(white, black, followButtonYellow), spinner: darkGrey };

/**
 * Keyed by membership status. The inner keys `list` and `page` must match the values of `place`,
 * because the label is found as `looks[status][place]`: `pending` on a page gives 'Request
 * Pending'.
 */
const looks = {
  mayJoin: { list: 'Join group', page: 'Join group', colours: filled },
  mayAsk: { list: 'Request to join', page: 'Request to join', colours: filled },
  pending: { list: 'Pending', page: 'Request Pending', colours: outlined },
  member: { list: 'Joined Group', page: 'Joined group', colours: outlined },
};

export const membershipButton = { height: 40, width: 120 };

/** Joins a group, requests to join, or leaves. Disabled while a join request is pending. */
export function MembershipButton({ group, place = 'list', style }: Props) {
  const { status, isBusy, join, leave } = useMembership(group);
  // Without a status there is nothing to offer, so no button is rendered, as for an admin who
  // isn't flagged as a member.
  if (!status) return null;
  return (
    <PillButton
      {...rowPill}
      colours={looks[status].colours}
      disabled={status === 'pending'}
      loading={isBusy}
      onPress={() => void (status === 'member' ? leave() : join())}
      style={[rowPill.style, styles.button, style]}
      title={looks[status][place]}
    />
  );
}

const styles = StyleSheet.create({
  button: { ...membershipButton, alignSelf: 'center', paddingHorizontal: 0 },
});
