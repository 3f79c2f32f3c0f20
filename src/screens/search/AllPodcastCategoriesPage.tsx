import { ScrollView } from 'react-native';
import type { PageProps } from '../page';
import { CategoryList } from './CategoryList';
import { GreyPage } from './GreyPage';

export const AllPodcastCategoriesPage = ({ navigation }: PageProps<'AllPodcastCategoriesPage'>) => (
  <GreyPage navigation={navigation} title="All categories">
    <ScrollView showsVerticalScrollIndicator={false}>
      <CategoryList navigation={navigation} />
    </ScrollView>
  </GreyPage>
);
