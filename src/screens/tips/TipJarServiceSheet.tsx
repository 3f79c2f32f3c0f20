/*
 * Offers the services of `linkPrefixes` in the order of that map and opens the tip jar form for
 * the one pressed. The name travels as the route parameter `selectedService`, by which the form
 * finds the stored link and the placeholder, so it must stay exactly the map's key.
 */
import { navigablePages } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import * as AppManager from '@/services/AppManager';
import { linkPrefixes } from './paymentServices';
import { ServiceSheet, type SheetProps } from './ServiceSheet';

interface Props extends SheetProps {
  navigation: NavigationHandle;
}

/** A sheet that lists the payment services through which the user can receive tips. */
export function TipJarServiceSheet({ navigation, visible, onClose }: Props) {
  // Navigates first, then asks the caller to close the sheet, so that it isn't still open on
  // return.
  const link = (selectedService: string) => {
    AppManager.gotoPage(navigablePages.tipJarForm, { selectedService }, false, navigation);
    onClose();
  };
  return (
    <ServiceSheet
      choices={[...linkPrefixes.keys()].map((service) => ({
        service,
        onPress: () => link(service),
      }))}
      description="Select the payment service you’d like your tips to go through. Choose the account you’d like to link. No money is held by Sonavera."
      heading="Let people give you tips"
      onClose={onClose}
      visible={visible}
    />
  );
}
