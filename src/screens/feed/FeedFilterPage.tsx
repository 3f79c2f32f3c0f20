import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { podcastTags } from '@/core/constants/labels';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { Chips } from '@/ui_kit/buttons/Chips';
import { PressScaleButton } from '@/ui_kit/buttons/PressScaleButton';
import { ScreenWrapper } from '@/ui_kit/frames/ScreenWrapper';
import { images } from '@/ui_kit/images/images';
import type { PageProps } from '../page';

/**
 * Lets the user choose categories to filter a feed by. The result goes to the callbacks in the
 * params.
 */
export function FeedFilterPage({ navigation, route: { params } }: PageProps<'FeedFilterPage'>) {
  const [selectingFeedTags, setSelectingFeedTags] = useState(params.selectingFeedTags ?? []);
  const leave = () => AppManager.goBackPage(1, navigation);
  const showAll = () => {
    params.showAllButtonPressed?.();
    leave();
  };
  const filter = () => {
    params.setFilterButtonPressed?.([...selectingFeedTags]);
    leave();
  };
  const buttonWidth = (CorValues.paddedFullWidth - 2.5 * padding) / 2;

  return (
    <ScreenWrapper
      headerTitle="Filter"
      leftButton={AppManager.getHeaderButtonObject(images['final-images/back-arrow.png'], leave)}
      safeAreaBottomColor={colours.white}
    >
      <ScrollView contentContainerStyle={styles.categories}>
        <Text role="heading" style={textStyle('regular-bold-black')}>
          Categories
        </Text>
        <Chips
          labels={podcastTags}
          look="filter"
          onChange={setSelectingFeedTags}
          selected={selectingFeedTags}
        />
      </ScrollView>
      <View style={styles.buttons}>
        <PressScaleButton
          buttonOnPress={showAll}
          buttonTitle="Show All"
          buttonWidth={buttonWidth}
          darkBackground={false}
        />
        <PressScaleButton buttonOnPress={filter} buttonTitle="Filter" buttonWidth={buttonWidth} />
      </View>
    </ScreenWrapper>
  );
}

const { doublePadding, padding } = CorValues;
const inset = { paddingHorizontal: doublePadding, paddingVertical: padding };

const styles = StyleSheet.create({
  categories: { ...inset, gap: padding },
  buttons: { ...inset, flexDirection: 'row', justifyContent: 'space-between' },
});
