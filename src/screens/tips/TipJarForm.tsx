/*
 * Lets the user enter or change the link of one payment service, which the route's
 * `selectedService` names. The field starts with the link from the stored profile; the button
 * sends it through `linkTipJar`, and the page goes back once it is sent. A successful reply also
 * sets a flag in the store, which `useTipJarPrompt` reads to offer the support chat.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { dispatch, useSelector } from '@/core/store';
import { CorValues, colours } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import type { TipJar } from '@/state/user/records';
import { addTipJar, toggleTipJarVerificationPopup } from '@/state/user/UserActionCreators';
import { ContinueButton } from '@/ui_kit/buttons/ContinueButton';
import { useSending } from '@/ui_kit/buttons/useSending';
import { ValidatedField } from '@/ui_kit/fields/ValidatedField';
import { Form } from '@/ui_kit/frames/Form';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { BadgeHeader } from '@/ui_kit/headers/BadgeHeader';
import { SectionBand } from '@/ui_kit/headers/SectionBand';
import { images } from '@/ui_kit/images/images';
import type { PageProps } from '../page';
import { linkPrefixes } from './paymentServices';

/**
 * Sets the flag for the prompt only if the reply is ok, and passes the reply on to `send` either
 * way.
 */
async function linkTipJar(jar: TipJar) {
  const reply = await dispatch(addTipJar(jar));
  if (reply.ok) dispatch(toggleTipJarVerificationPopup(true));
  return reply;
}

/** The form for the URL of the user's account at a payment service. */
export function TipJarForm({ navigation, route: { params } }: PageProps<'TipJarForm'>) {
  const { selectedService: service_type } = params;
  // Undefined if the profile has no tip jars or none for this service.
  const storedLink = useSelector(
    ({ user }) =>
      user.userProfileData.tip_jars?.find((jar) => jar.service_type === service_type)?.url,
  );
  // Stays undefined until the first edit, so a stored link that arrives late still shows. From
  // then on the typed text wins, even when it is empty: with `a.example` stored, clearing the
  // field leaves it blank instead of bringing `a.example` back, because `??` skips only null and
  // undefined.
  const [typed, setTyped] = useState<string>();
  const url = typed ?? storedLink ?? '';
  const { isSending, send } = useSending();
  const goBack = () => AppManager.goBackPage(1, navigation);

  return (
    <PageContainer headerBgColour={colours.tabGrey}>
      <BadgeHeader
        headerBgColour={colours.tabGrey}
        onBack={goBack}
        picture={images['final-images/onboarding/progress-profile-podcaster.png']}
        title="Tip Jar"
      />
      <Form
        foot={
          <ContinueButton
            buttonText={`Link ${service_type}`}
            canContinue
            loading={isSending}
            onNext={() => send(() => linkTipJar({ service_type, url }), { onSent: goBack })}
            style={styles.foot}
          />
        }
        isSending={isSending}
      >
        <SectionBand colour={colours.yellow} title={service_type} />
        <View style={styles.field}>
          {/* The field isn't required, so an invalid link shows no error and can be sent. */}
          <ValidatedField
            maxLength={1000}
            onChange={setTyped}
            placeholder={linkPrefixes.get(service_type)}
            title={`Paste your ${service_type} link`}
            validationType={service_type}
            value={url}
          />
        </View>
      </Form>
    </PageContainer>
  );
}

const styles = StyleSheet.create({
  field: { paddingTop: CorValues.onBoardingPadding },
  foot: { padding: CorValues.padding },
});
