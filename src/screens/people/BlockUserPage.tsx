import { StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { NextButton } from '@/ui_kit/buttons/NextButton';
import { useSending } from '@/ui_kit/buttons/useSending';
import { Form } from '@/ui_kit/frames/Form';
import { GreyPage } from '@/ui_kit/frames/GreyPage';
import { images } from '@/ui_kit/images/images';
import { ProfilePicture } from '@/ui_kit/people/ProfilePicture';
import type { PageProps } from '../page';
import { block, blocked } from './changeBlock';

const consequences = [
  'You won’t be able to see this user again or view any of their reviews, comments or listens.',
  'They won’t be able to see any of your reviews, comments, listens or view your profile.',
  'You can unblock them again via the settings if desired.',
];

/** Asks for confirmation before blocking a user. */
export function BlockUserPage({ navigation, route }: PageProps<'BlockUserPage'>) {
  const { userID, userDetails = {} } = route.params;
  const { first_name = '', last_name = '', user_image } = userDetails;
  const name = `${first_name} ${last_name}`.trim() || 'this user';
  const { isSending, send } = useSending();

  const goBack = () => AppManager.goBackPage(1, navigation);
  // Goes back two pages, so that the blocked user's profile closes too.
  const confirm = () =>
    send(() => block(userID), {
      onSent: () => AppManager.goBackPage(2, navigation),
      onSentAfterLeaving: () => AppManager.showAlert(blocked),
    });

  return (
    <GreyPage navigation={navigation} title="Block this user">
      <Form
        contentStyle={styles.content}
        foot={
          <View style={styles.foot}>
            <NextButton
              buttonText="Yes, block them"
              canContinue
              loading={isSending}
              onNext={confirm}
            />
            <NextButton
              buttonText="Don't block them"
              canContinue
              darkMode={false}
              onNext={goBack}
            />
          </View>
        }
      >
        <ProfilePicture
          fallback={images['final-images/profile_icon.png']}
          size={CorValues.profilePicSize}
          source={AppManager.getImageURI(user_image)}
          style={styles.frame}
        />
        <Text role="heading" style={styles.question}>
          {`Are you sure you want to block ${name}?`}
        </Text>
        {consequences.map((text) => (
          <Text key={text} style={styles.consequence}>
            {text}
          </Text>
        ))}
      </Form>
    </GreyPage>
  );
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: 12, justifyContent: 'center', padding: CorValues.padding },
  frame: { boxShadow: `0 0 0 1px ${colours.playGrey}` },
  question: { ...textStyle('extraLarge-bold-headingBlack'), maxWidth: '100%', textAlign: 'center' },
  consequence: { ...textStyle('large-regular-headingBlack'), lineHeight: 21, textAlign: 'center' },
  foot: { gap: 8, padding: CorValues.padding, paddingTop: CorValues.halfPadding },
});
