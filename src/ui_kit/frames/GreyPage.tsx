import type { ReactNode } from 'react';
import { goBackPage, type NavigationHandle } from '@/core/navigation';
import { colours } from '@/core/theme';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { PageHeader } from '@/ui_kit/headers/PageHeader';

interface Props {
  title: string;
  navigation: NavigationHandle;
  children: ReactNode;
}

/** A page under a grey bar with its title and the way back. */
export const GreyPage = ({ title, navigation, children }: Props) => (
  <PageContainer headerBgColour={colours.headerGrey}>
    <PageHeader onBack={() => goBackPage(1, navigation)} title={title} />
    {children}
  </PageContainer>
);
