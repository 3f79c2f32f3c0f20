/*
 * Wraps a step in a `FormPage` with a fixed icon and background colour, leaving the heading,
 * button and fields to the caller.
 */
import type { ReactNode } from 'react';
import type { NavigationHandle } from '@/core/navigation';
import { colours } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import type { MainButtonProps } from '@/ui_kit/buttons/MainButton';
import { FormPage } from '@/ui_kit/frames/FormPage';
import { images } from '@/ui_kit/images/images';

interface Props {
  heading: string;
  /**
   * Passed on unchanged, so each step decides when its button is enabled or loading.
   */
  button: MainButtonProps;
  navigation: NavigationHandle;
  children: ReactNode;
}

/** Shared layout of the two steps for changing the password. */
export const PasswordFrame = ({ heading, button, navigation, children }: Props) => (
  <FormPage
    button={button}
    header={{
      heading,
      imageBackgroundColour: colours.passwordIconColour,
      imageSource: images['final-images/password-icon-black.png'],
      // Goes back one page, so the second step returns to the first.
      onBack: () => AppManager.goBackPage(1, navigation),
    }}
  >
    {children}
  </FormPage>
);
