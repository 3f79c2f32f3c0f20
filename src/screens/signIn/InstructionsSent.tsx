import { navigablePages } from '@/core/constants/places';
import * as AppManager from '@/services/AppManager';
import { FormPage } from '@/ui_kit/frames/FormPage';
import { images } from '@/ui_kit/images/images';
import type { PageProps } from '../page';

/** Confirms that the password reset email has been sent. */
export function InstructionsSent({ navigation, route }: PageProps<'InstructionsSent'>) {
  const { email } = route.params;
  return (
    <FormPage
      button={{
        buttonText: 'Back to log in',
        canContinue: true,
        onNext: () => AppManager.gotoPage(navigablePages.signIn, { email }, false, navigation),
      }}
      header={{
        heading: 'Reset password instructions sent',
        imageSource: images['final-images/recommend-icon-black.png'],
        subTitle: 'Please check your email and then click on the link below to log in',
      }}
    />
  );
}
