import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import { reportContentTypes } from '@/core/constants/server';
import type { RequestResult } from '@/core/requests/RequestResult';
import { CorValues } from '@/core/theme';
import * as APIManager from '@/services/APIManager';
import * as AppManager from '@/services/AppManager';
import { NextButton } from '@/ui_kit/buttons/NextButton';
import { useSending } from '@/ui_kit/buttons/useSending';
import { CountedTextBox } from '@/ui_kit/fields/CountedTextBox';
import { Form } from '@/ui_kit/frames/Form';
import { GreyPage } from '@/ui_kit/frames/GreyPage';
import { SuccessMessageContent } from '@/ui_kit/frames/SuccessMessageContent';
import type { PageProps } from '../page';
import { block, blocked } from './changeBlock';
import { RadioGroup } from './RadioGroup';

const reasons = [
  'Posting content that is spam or inappropriate',
  'Content is personally offensive to me',
  'The user is harassing or bullying me',
] as const;

/** Reports a user or their content. Reporting content also blocks its author. */
export function ReportUserPage({ navigation, route }: PageProps<'ReportUserPage'>) {
  const { userID, itemID, itemType } = route.params;
  const [reason, setReason] = useState<string>(reasons[0]);
  const [message, setMessage] = useState('');
  const { isSending, send } = useSending();
  /** When only the block has failed, submitting again must not repeat the report. */
  const isReported = useRef(false);

  const isOfUser = itemType === reportContentTypes.user;
  const blocksAuthor = !isOfUser && userID !== APIManager.getLoggedInUserId();

  const report = async (): Promise<RequestResult> => {
    if (!isReported.current) {
      const comment = `${reason}: ${message}`;
      const outcome = await APIManager.reportContentWithIDAndType.ask(itemID, itemType, comment);
      if (!outcome.ok) return outcome;
      isReported.current = true;
    }
    return blocksAuthor ? block(userID) : { ok: true };
  };
  const leave = () => {
    if (blocksAuthor) AppManager.openPage(navigablePages.defaultPage, confirmation, navigation);
    else AppManager.goBackPage(isOfUser ? 2 : 1, navigation);
  };
  const onSubmit = () => {
    if (!userID || !itemID || !itemType) return;
    send(report, {
      onSent: leave,
      onSentAfterLeaving: () => blocksAuthor && AppManager.showAlert(blocked),
      failure: 'Your report could not be sent.',
    });
  };

  return (
    <GreyPage navigation={navigation} title={`Report ${itemType}`}>
      <Form contentStyle={styles.content} isSending={isSending} room={100}>
        <RadioGroup chosen={reason} label="Reason" onChoose={setReason} options={reasons} />
        <CountedTextBox
          isPlain
          maxLength={80}
          onChange={setMessage}
          placeholder="Add a message..."
          value={message}
        />
        <NextButton
          buttonText="Submit report"
          canContinue={AppManager.dataFieldsComplete({ message })}
          loading={isSending}
          onNext={onSubmit}
        />
      </Form>
    </GreyPage>
  );
}

/** Rendered on a separate page above the report form; continuing closes both pages. */
function AuthorBlocked() {
  const navigation = useNavigation();
  return (
    <SuccessMessageContent
      continuePressed={() => AppManager.goBackPage(2, navigation)}
      description="You can unblock the user by going to unblock users page in settings."
      title={blocked}
    />
  );
}

const confirmation = { pageTitle: 'User blocked', pageContent: <AuthorBlocked /> };

const styles = StyleSheet.create({ content: { gap: 16, padding: CorValues.padding } });
