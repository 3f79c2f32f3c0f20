import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { images } from '@/ui_kit/images/images';
import { LoadMoreList } from '@/ui_kit/lists/LoadMoreList';
import { SwipeToDelete } from '@/ui_kit/lists/SwipeToDelete';
import type { Look } from './Look';
import { WithState } from './WithState';

const styles = StyleSheet.create({
  row: {
    borderBottomColor: colours.dividerColor,
    borderBottomWidth: StyleSheet.hairlineWidth,
    justifyContent: 'center',
    minHeight: 64,
    paddingHorizontal: CorValues.padding,
  },
});

const Line = ({ title }: { title: string }) => (
  <WithState start={false}>
    {(isPressed, setPressed) => (
      <PressArea onPress={() => setPressed(true)} style={styles.row}>
        <Text style={textStyle('large-regular-black')}>{isPressed ? 'Pressed' : title}</Text>
      </PressArea>
    )}
  </WithState>
);

const Row = ({ item }: { item: { title: string; remove: () => void } }) => (
  <SwipeToDelete id={item.title} label={`Delete ${item.title}`} onDelete={item.remove}>
    <Line title={item.title} />
  </SwipeToDelete>
);

function Episodes() {
  const [titles, setTitles] = useState(() =>
    Array.from({ length: 300 }, (_, index) => `Episode ${index + 1}`),
  );
  const rows = titles.map((title) => ({
    title,
    remove: () => setTitles(titles.filter((other) => other !== title)),
  }));
  return (
    <View style={{ height: 360 }}>
      <LoadMoreList dataList={rows} ListItemComponent={Row} />
    </View>
  );
}

export const swipes: Look[] = [
  {
    name: 'SwipeToDelete, with another picture',
    look: (
      <SwipeToDelete
        id="download"
        label="Delete the download"
        onDelete={() => {}}
        picture={images['final-images/delete-icon-white.png']}
      >
        <Line title="Drag me to the left" />
      </SwipeToDelete>
    ),
  },
  { name: 'SwipeToDelete, in a long list', look: <Episodes /> },
];
