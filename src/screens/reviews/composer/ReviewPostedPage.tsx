import { ScrollView, StyleSheet, View } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import { useSelector } from '@/core/store';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { PillButton, pillColours } from '@/ui_kit/buttons/PillButton';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { ProfilePicture } from '@/ui_kit/people/ProfilePicture';
import type { PageProps } from '../../page';

/** Fixed sample values: nothing in the app navigates to this page. */
const counts = { reviews: '12', followers: '263', following: '189' };

/** A summary of the user's profile. */
export function ReviewPostedPage({ navigation }: PageProps<'ReviewPostedPage'>) {
  const picture = useSelector(({ userProfileData }) => userProfileData?.profile_url);
  const editProfileButtonPressed = () =>
    AppManager.gotoPage(navigablePages.editProfile, {}, false, navigation);
  const logoutButtonPressed = () => AppManager.logOutAndGotoLoginScreen();

  return (
    <PageContainer>
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.line}>
          <ProfilePicture
            size={AppManager.getPercentageWidth(30)}
            source={AppManager.getImageURI(picture)}
            fallback={images['final-images/profile_placeholder.png']}
          />
          <View style={styles.counts}>
            {Object.entries(counts).map(([name, count]) => (
              <View key={name} style={styles.count}>
                <Text style={textStyle('extraLarge-bold-headingBlack')}>{count}</Text>
                <Text style={textStyle('extraSmall-regular-darkIconGrey')}>{name}</Text>
              </View>
            ))}
          </View>
        </View>
        <View style={styles.line}>
          <View style={styles.edit}>
            <PillButton
              colours={pillColours(colours.white, colours.darkGrey, colours.darkGrey)}
              onPress={editProfileButtonPressed}
              title="EDIT MY PROFILE"
              titleStyle="large-semiBold-darkGrey"
            />
          </View>
          <PressArea aria-label="Log out" hitSlop={6} onPress={logoutButtonPressed}>
            <ScaledIcon size={0.75} source={images['final-images/continue_button.png']} />
          </PressArea>
        </View>
      </ScrollView>
    </PageContainer>
  );
}

const { padding } = CorValues;

const styles = StyleSheet.create({
  content: { gap: padding, padding },
  line: { alignItems: 'center', flexDirection: 'row', gap: 12 },
  counts: { flex: 1, flexDirection: 'row', justifyContent: 'space-around' },
  count: { alignItems: 'center', gap: 2 },
  edit: { flex: 1 },
});
