import { GreyPage } from '@/ui_kit/frames/GreyPage';
import type { PageProps } from '../page';

/** A generic page whose title and content are passed as route params. */
export const DefaultPagePage = ({
  navigation,
  route: { params },
}: PageProps<'DefaultPagePage'>) => (
  <GreyPage navigation={navigation} title={params.pageTitle}>
    {params.pageContent}
  </GreyPage>
);
