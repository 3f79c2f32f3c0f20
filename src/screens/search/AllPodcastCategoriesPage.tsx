/*
 * Shows the complete category list on a scrolling page. Because resultsQty is left out,
 * CategoryList draws every tag and leaves off its own heading.
 */
import { ScrollView } from 'react-native';
import { GreyPage } from '@/ui_kit/frames/GreyPage';
import type { PageProps } from '../page';
import { CategoryList } from './browsing/CategoryList';

export const AllPodcastCategoriesPage = ({ navigation }: PageProps<'AllPodcastCategoriesPage'>) => (
  <GreyPage navigation={navigation} title="All categories">
    <ScrollView showsVerticalScrollIndicator={false}>
      <CategoryList navigation={navigation} />
    </ScrollView>
  </GreyPage>
);
