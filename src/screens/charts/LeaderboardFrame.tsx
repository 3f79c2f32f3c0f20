import type { ReactNode } from 'react';
import type { NavigationHandle } from '@/core/navigation';
import * as AppManager from '@/services/AppManager';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { LeaderboardHeader } from './LeaderboardHeader';

interface Props {
  navigation: NavigationHandle;
  headerText: string;
  /** The switch for "Indie only". */
  showToggleButton?: boolean;
  /** As a rule a `LeaderboardList`, which reads the header's choices from the store. */
  children: ReactNode;
}

/** The page of a chart. */
export const LeaderboardFrame = ({ navigation, children, ...header }: Props) => (
  <PageContainer>
    <LeaderboardHeader
      {...header}
      onBackButtonHandler={() => AppManager.goBackPage(1, navigation)}
    />
    {children}
  </PageContainer>
);
