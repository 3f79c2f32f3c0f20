import type { ReactNode } from 'react';
import type { NavigationHandle } from '@/core/navigation';
import * as AppManager from '@/services/AppManager';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { LeaderboardHeader } from './LeaderboardHeader';

interface Props {
  navigation: NavigationHandle;
  headerText: string;
  /** Shows the "Indie only" switch. */
  showToggleButton?: boolean;
  /** Usually a `LeaderboardList`, which reads the header's filters from the store. */
  children: ReactNode;
}

/** The layout of a chart page. */
export const LeaderboardFrame = ({ navigation, children, ...header }: Props) => (
  <PageContainer>
    <LeaderboardHeader
      {...header}
      onBackButtonHandler={() => AppManager.goBackPage(1, navigation)}
    />
    {children}
  </PageContainer>
);
