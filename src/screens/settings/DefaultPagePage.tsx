import { colours } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { PageHeader } from '@/ui_kit/headers/PageHeader';
import type { PageProps } from '../page';

/** A title, and below it whatever its opener has built. */
export const DefaultPagePage = ({
  navigation,
  route: { params },
}: PageProps<'DefaultPagePage'>) => (
  <PageContainer headerBgColour={colours.headerGrey}>
    <PageHeader onBack={() => AppManager.goBackPage(1, navigation)} title={params.pageTitle} />
    {params.pageContent}
  </PageContainer>
);
