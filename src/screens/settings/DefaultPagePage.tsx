import { GreyPage } from '@/ui_kit/frames/GreyPage';
import type { PageProps } from '../page';

/** A title, and below it whatever its opener has built. */
export const DefaultPagePage = ({
  navigation,
  route: { params },
}: PageProps<'DefaultPagePage'>) => (
  <GreyPage navigation={navigation} title={params.pageTitle}>
    {params.pageContent}
  </GreyPage>
);
