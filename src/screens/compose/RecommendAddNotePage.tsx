import { useState } from 'react';
import * as APIManager from '@/services/APIManager';
import * as AppManager from '@/services/AppManager';
import { itemOf } from '@/sharing/menuItem';
import { NextButton } from '@/ui_kit/buttons/NextButton';
import { useSending } from '@/ui_kit/buttons/useSending';
import { CountedTextBox } from '@/ui_kit/fields/CountedTextBox';
import type { PageProps } from '../page';
import { WritingFrame } from './ComposeFrame';
import { ItemPreview } from './ItemPreview';

/** Sends a recommendation to the people chosen on the previous page, then closes both pages. */
export function RecommendAddNotePage({
  navigation,
  route: { params },
}: PageProps<'RecommendAddNotePage'>) {
  const item = itemOf(params);
  const [note, setNote] = useState('');
  const { isSending, send } = useSending();

  const recommend = () => {
    if (!item) return;
    const { id, type } = item;
    send(
      () =>
        APIManager.createRecommendationForItemType.ask(id, type, params.seletedUserIDsArray, note),
      {
        onSent: () => AppManager.goBackPage(2, navigation),
        failure: 'Your recommendation could not be sent.',
      },
    );
  };

  return (
    <WritingFrame
      button={
        <NextButton
          buttonText="Send recommendation"
          canContinue
          loading={isSending}
          onNext={recommend}
        />
      }
      header="recommendation"
      isSending={isSending}
      navigation={navigation}
    >
      <ItemPreview item={item} size={100} />
      <CountedTextBox
        maxLength={100}
        onChange={setNote}
        placeholder="Add a message..."
        value={note}
      />
    </WritingFrame>
  );
}
