import { StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { colours, textStyle } from '@/core/theme';
import { KEYS, setItem } from '@/server/LocalDataManager';
import { ContinueButton } from '@/ui_kit/buttons/ContinueButton';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { sidePadding } from '@/ui_kit/CommonStyles';
import { ScreenWrapper } from '@/ui_kit/frames/ScreenWrapper';
import { goHome } from './goHome';
import { useFootPadding } from './useFootPadding';
import { usePushPrompt } from './usePushPrompt';

function gotoHomeScreen(): void {
  setItem(KEYS.NOTIFICATION_PROMPT, 'true');
  goHome();
}

/** Asks the user to allow notifications after signing in, once per device. */
export function NotificationsCheckPage() {
  const { isAllowed, onAllow, onDecline } = usePushPrompt(5000, gotoHomeScreen);
  const paddingBottom = useFootPadding();

  return (
    <ScreenWrapper safeAreaBottomColor={colours.white} style={{ paddingBottom }}>
      <View style={[sidePadding, styles.page]}>
        <View>
          <Text role="heading" style={styles.heading}>
            Stay in the loop!
          </Text>
          <Text style={styles.reason}>
            Allow notifications so we can keep you updated about recommended podcasts, when someone
            follows you, when your friends join Sonavera and more!
          </Text>
        </View>
        <ContinueButton
          buttonText="Allow notifications"
          canContinue
          footer={
            <PressArea
              onPress={onDecline}
              style={styles.skip}
              testID="login-for-now-skipNotification"
            >
              <Text style={textStyle('large-semiBold-black')}>Skip for now</Text>
            </PressArea>
          }
          loading={isAllowed}
          onNext={onAllow}
        />
      </View>
    </ScreenWrapper>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'space-between' },
  heading: { ...textStyle('42-bold-headingBlack'), marginTop: 48 },
  reason: { ...textStyle('large-regular-headingBlack'), lineHeight: 22, marginTop: 16 },
  skip: { justifyContent: 'center', minHeight: 44, paddingHorizontal: 16 },
});
