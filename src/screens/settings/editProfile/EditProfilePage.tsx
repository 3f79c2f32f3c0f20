import { useState } from 'react';
import { ActivityIndicator, Keyboard, StyleSheet, View } from 'react-native';
import { userTypes } from '@/core/constants/server';
import { dispatch, useSelector } from '@/core/store';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { Touchable } from '@/core/touch/Touchable';
import * as AppManager from '@/services/AppManager';
import { getUserProfileData } from '@/state/user/UserActionCreators';
import { ValidatedField } from '@/ui_kit/fields/ValidatedField';
import { Form } from '@/ui_kit/frames/Form';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { BadgeHeader } from '@/ui_kit/headers/BadgeHeader';
import { SectionBand } from '@/ui_kit/headers/SectionBand';
import { images } from '@/ui_kit/images/images';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { Pending } from '@/ui_kit/loading/Pending';
import { Placeholder } from '@/ui_kit/loading/Placeholder';
import { useSlot } from '@/ui_kit/loading/useSlot';
import type { PageProps } from '../../page';
import { useTipJarPrompt } from '../../tips/useTipJarPrompt';
import { PictureEditor } from './PictureEditor';
import { MyPodcasts, MyTipJars } from './PodcasterSections';
import { accountFields, type ProfileField, publicFields } from './profileFields';
import { useProfileDraft } from './useProfileDraft';

export function EditProfilePage({ navigation }: PageProps<'EditProfilePage'>) {
  const { record: profile, ...loadStatus } = useSlot({
    id: 'own',
    recordIn: ({ user }) =>
      AppManager.reducerStateEmpty(user.userProfileData) ? null : user.userProfileData,
    load: () => dispatch(getUserProfileData()),
    updates: 'never',
  });
  const isLoading = useSelector(({ user }) => user.userProfileDataLoading);
  const draft = useProfileDraft(profile ?? {});
  // The removal is sent at once. "Save" shows all the same, so that the user can confirm it.
  const [isPictureRemoved, setPictureRemoved] = useState(false);
  useTipJarPrompt();

  const isShown = profile && !isLoading;
  const isPodcaster = profile?.user_type === userTypes.podcaster;
  // A listener may have claimed shows before choosing to be one, and must be able to remove them.
  const hasShows = isPodcaster || Boolean(profile?.claimed_podcasts?.length);
  const icon = isPodcaster
    ? images['final-images/onboarding/progress-profile-podcaster.png']
    : images['final-images/onboarding/progress-profile-listener.png'];

  const save = () => {
    Keyboard.dismiss();
    setPictureRemoved(false);
    if (draft.isChanged) draft.save();
  };
  const renderField = (field: ProfileField) => (
    <ValidatedField
      {...draft.propsOf(field)}
      constantValidationCheck
      errorMessage={field.errorMessage}
      key={field.name}
      maxLength={120}
      multiline={field.multiline}
      placeholder={field.title.toLowerCase()}
      title={field.title}
      validationType={field.validationType}
    />
  );

  return (
    <PageContainer>
      <BadgeHeader
        headerBgColour={colours.white}
        onBack={() => AppManager.goBackPage(1, navigation)}
        picture={isShown ? icon : undefined}
        rightComponent={
          isShown &&
          (draft.isChanged || draft.isSaving || isPictureRemoved) && (
            <SaveButton isSaving={draft.isSaving} isValid={draft.isValid} onPress={save} />
          )
        }
        title="Edit profile"
      />
      <View style={styles.body}>
        {profile && (
          <Form room={50}>
            <PictureEditor onRemoved={setPictureRemoved} path={profile.user_image} />
            {publicFields.map(renderField)}
            <View style={styles.gap} />
            {hasShows && <MyPodcasts navigation={navigation} profile={profile} />}
            {isPodcaster && <MyTipJars navigation={navigation} profile={profile} />}
            <SectionBand
              description="This information will not show up on your profile"
              title="ACCOUNT INFORMATION"
            />
            <View style={styles.gap} />
            {accountFields.map(renderField)}
          </Form>
        )}
        {/* An overlay, so that the form keeps its scroll position and focus while the profile
            reloads. */}
        {!isShown && (
          <View style={styles.cover}>
            <Pending
              loadStatus={isLoading ? { ...loadStatus, state: 'loading' } : loadStatus}
              failure="Your profile could not be loaded."
              placeholder={<EditorPlaceholder />}
            />
          </View>
        )}
      </View>
    </PageContainer>
  );
}

interface SaveButtonProps {
  isValid: boolean;
  isSaving: boolean;
  onPress: () => void;
}

const SaveButton = ({ isValid, isSaving, onPress }: SaveButtonProps) => (
  <Touchable
    aria-busy={isSaving}
    aria-label="Save"
    disabled={!isValid}
    hitSlop={8}
    onPress={onPress}
    role="button"
    style={styles.button}
    testID="save-profile-changes"
  >
    {isSaving ? (
      <ActivityIndicator color={colours.inputBorderBlue} />
    ) : (
      <Text style={isValid ? styles.enabled : styles.disabled}>Save</Text>
    )}
  </Touchable>
);

const size = CorValues.fullSizeProfilePic;

/** The placeholder for the profile picture and the first fields. */
const EditorPlaceholder = () => (
  <View>
    <Placeholder height={size} radius={size / 2} style={styles.picture} width={size} />
    <Placeholders count={5}>
      <View style={styles.field}>
        <Placeholder width={AppManager.getPercentageWidth(35)} />
        <Placeholder height={18} width={AppManager.getPercentageWidth(49)} />
        <Placeholder height={2} width={AppManager.getPercentageWidth(90)} />
      </View>
    </Placeholders>
  </View>
);

const styles = StyleSheet.create({
  body: { flex: 1 },
  gap: { height: CorValues.padding },
  cover: { ...StyleSheet.absoluteFill, backgroundColor: colours.white, overflow: 'hidden' },
  button: { alignItems: 'flex-end', justifyContent: 'center', minHeight: 44, minWidth: 44 },
  enabled: textStyle('extraLarge-semiBold-inputBorderBlue'),
  disabled: textStyle('extraLarge-semiBold-iconGrey'),
  picture: { alignSelf: 'center', marginVertical: CorValues.onBoardingPadding },
  field: { gap: 13, paddingBottom: 28, paddingHorizontal: CorValues.padding },
});
