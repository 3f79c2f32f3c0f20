import type { ReactNode } from 'react';
import { goBackPage, type NavigationHandle } from '@/core/navigation';
import { colours } from '@/core/theme';
import { PageHeader } from '../headers/PageHeader';
import { PageContainer } from './PageContainer';

interface Props {
  title: string;
  navigation: NavigationHandle;
  /** Rendered at the right end of the header. */
  action?: ReactNode;
  children: ReactNode;
}

/** A page with a grey header that has a title and a back arrow. */
export const GreyPage = ({ title, navigation, action, children }: Props) => (
  <PageContainer headerBgColour={colours.headerGrey}>
    <PageHeader onBack={() => goBackPage(1, navigation)} rightComponent={action} title={title} />
    {children}
  </PageContainer>
);
