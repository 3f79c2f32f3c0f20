import type { ReactNode } from 'react';
import { goBackPage, type NavigationHandle } from '@/core/navigation';
import { colours } from '@/core/theme';
import { PageHeader } from '@/ui_kit/headers/PageHeader';
import { PageContainer } from './PageContainer';

interface Props {
  title: string;
  navigation: NavigationHandle;
  /** At the end of the bar. */
  action?: ReactNode;
  children: ReactNode;
}

/** A page under a grey bar with its title and the way back. */
export const GreyPage = ({ title, navigation, action, children }: Props) => (
  <PageContainer headerBgColour={colours.headerGrey}>
    <PageHeader onBack={() => goBackPage(1, navigation)} rightComponent={action} title={title} />
    {children}
  </PageContainer>
);
