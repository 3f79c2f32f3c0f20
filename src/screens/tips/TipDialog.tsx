/*
 * Leads from a list of tip jars to an external payment page: a row is pressed, the sheet closes,
 * and a confirmation with the service and its URL appears. Only Continue goes on to `openTipJar`,
 * which checks the link and shows an alert if it can't be opened.
 */
import { cogModalTypes, removeModal, showModal } from '@/core/dialogs/ModalHost';
import type { TipJar } from '@/state/user/records';
import { openTipJar } from './openTipJar';
import { ServiceSheet, type SheetProps } from './ServiceSheet';

interface Props extends SheetProps {
  paymentServicesArray: TipJar[];
}

/** A sheet that lists another user's tip jars. */
export function TipDialog({ paymentServicesArray, visible, onClose }: Props) {
  // Asks the caller to close the sheet first, so that it doesn't stay open behind the
  // confirmation.
  const choose = (jar: TipJar) => {
    onClose();
    askBeforeLeaving(jar);
  };
  return (
    <ServiceSheet
      choices={paymentServicesArray.map((jar) => ({
        service: jar.service_type,
        onPress: () => choose(jar),
      }))}
      description="Select the payment service you'd like to send your tip through. Then, choose the amount and send your tip. No money goes to Sonavera."
      heading="A little thanks goes a long way"
      onClose={onClose}
      visible={visible}
    />
  );
}

const terms =
  "Send a tip in the amount you choose. Tipping is subject to third-party platform's terms, including what information is shared about people sending money to one another. Tip recipients may see your name and other information the platform may share with recipients. No money goes to Sonavera";

function askBeforeLeaving({ service_type, url }: TipJar): void {
  showModal(cogModalTypes.cogOption, {
    heading: `Go to ${service_type}`,
    subHeading: `${terms} \n\n ${url}`,
    leftOption: { message: 'Cancel', action: removeModal },
    rightOption: {
      message: 'Continue',
      action: () => {
        removeModal();
        openTipJar(url);
      },
    },
  });
}
