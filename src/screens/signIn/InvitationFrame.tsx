import type { ReactNode } from 'react';
import { type ImageRequireSource, StyleSheet, View } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import { useNarrowWindow } from '@/core/device/useNarrowWindow';
import type { NavigationHandle } from '@/core/navigation';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { ContinueButton } from '@/ui_kit/buttons/ContinueButton';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { TitleHeader } from '@/ui_kit/headers/TitleHeader';
import { ProfilePicture } from '@/ui_kit/people/ProfilePicture';

interface Props {
  navigation: NavigationHandle;
  icon: ImageRequireSource;
  invitation: string;
  /** The name of the inviting user or of the group. Undefined while loading. */
  name?: string;
  picture?: string;
  /** A multiplier of `fullSizeProfilePic`. */
  pictureScale: number;
  isSquare?: boolean;
  children?: ReactNode;
}

/** Shared layout of the welcome pages that an invited user sees before the sign-up. */
export function InvitationFrame({
  navigation,
  icon,
  invitation,
  name,
  picture,
  pictureScale,
  isSquare,
  children,
}: Props) {
  const largest = CorValues.fullSizeProfilePic * pictureScale;
  const isNarrow = useNarrowWindow();
  return (
    <PageContainer>
      <View style={styles.page}>
        <TitleHeader
          backButtonStyle={styles.back}
          headerBgColour={colours.white}
          leftImage={icon}
          onBack={() => AppManager.goBackPage(1, navigation)}
          style={styles.header}
          title="Welcome to Sonavera"
          titleImageSize={1}
          titleTextStyle={[styles.title, isNarrow && styles.narrowTitle]}
        />
        <Text style={styles.invitation}>{invitation}</Text>
        <View style={styles.inviter}>
          <ProfilePicture
            isSquare={isSquare}
            picClickDisabled
            size={isNarrow ? 0.75 * largest : largest}
            source={picture ? AppManager.getImageURI(picture) : null}
          />
          <Text numberOfLines={2} style={styles.name}>
            {name}
          </Text>
          {children}
        </View>
        <ContinueButton
          canContinue
          onNext={() => AppManager.gotoPage(navigablePages.createProfile, {}, false, navigation)}
        />
      </View>
    </PageContainer>
  );
}

const { onBoardingPadding, padding } = CorValues;

const styles = StyleSheet.create({
  page: { flex: 1, padding: onBoardingPadding, paddingTop: 0 },
  header: { alignItems: 'flex-start', flexDirection: 'column' },
  back: { paddingBottom: onBoardingPadding, paddingLeft: 0 },
  title: { ...textStyle('onboardingTitle-bold-black'), marginTop: onBoardingPadding },
  narrowTitle: { fontSize: 26 },
  invitation: {
    ...textStyle('onboardingDescription-regular-black'),
    marginTop: CorValues.halfPadding,
    minHeight: 24,
  },
  inviter: { alignItems: 'center', flex: 1, justifyContent: 'center' },
  name: {
    ...textStyle('onboardingDescription-bold-black'),
    marginVertical: padding,
    textAlign: 'center',
  },
});
