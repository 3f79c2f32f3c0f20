import { StyleSheet } from 'react-native';
import { colours } from '@/core/theme';
import { images } from '@/ui_kit/images/images';
import { EmptyState } from '@/ui_kit/lists/EmptyState';
import { FollowButton } from '@/ui_kit/people/FollowButton';
import type { FollowSubject } from '@/ui_kit/people/useFollow';
import { UnderHeader } from './UnderHeader';
import type { Scrolling } from './views';

/** Replaces the content of a private profile that the user doesn't follow. */
export const PrivateGate = ({ person, ...scrolling }: Scrolling & { person: FollowSubject }) => (
  <UnderHeader {...scrolling} style={styles.ground}>
    <EmptyState
      heading="Profile is private"
      imageBackgroundColour={colours.passwordIconColour}
      imageSource={images['final-images/password-icon-black.png']}
      subTitle="But go ahead and send them a follow request if you want to see what they're listening to."
    >
      <FollowButton {...person} style={styles.button} />
    </EmptyState>
  </UnderHeader>
);

const styles = StyleSheet.create({
  ground: {
    backgroundColor: colours.backgroundGrey,
    justifyContent: 'center',
    paddingVertical: 24,
  },
  button: { marginTop: 8, width: 120 },
});
