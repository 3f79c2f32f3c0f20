import { type ReactNode, type RefObject, useRef } from 'react';
import { type ImageRequireSource, StyleSheet, View } from 'react-native';
import { colours } from '@/core/theme';
import { SlidingRow } from '@/platform/gestures/SlidingRow';
import type { SlidingRowHandle } from '@/platform/gestures/types';
import { PressArea } from '../buttons/PressArea';
import { AppImage } from '../images/AppImage';
import { images } from '../images/images';

interface Props {
  /** The item's id. Lists recycle rows, and the next item must not inherit an open row. */
  id: string | number;
  /** The button's screen reader label: "Delete" and the item's name. */
  label: string;
  onDelete: () => void;
  picture?: ImageRequireSource;
  children: ReactNode;
}

/** A row with a red delete button behind it, revealed by a swipe to the left or by the Tab key. */
export const SwipeToDelete = (props: Props) => <Row key={props.id} {...props} />;

const trash = images['final-images/trash-white.png'];

type RowRef = RefObject<SlidingRowHandle | null>;

let lastOpened: RowRef | undefined;

/** Only one row is open at a time. */
function closeOthers(row: RowRef) {
  if (lastOpened !== row) lastOpened?.current?.close();
  lastOpened = row;
}

function Row({ label, onDelete, picture = trash, children }: Props) {
  const row = useRef<SlidingRowHandle>(null);
  const button = (
    <PressArea
      aria-label={label}
      onBlur={() => row.current?.close()}
      onFocus={() => row.current?.openRight()}
      onPress={() => {
        // Close first, because the row stays in the list if the deletion fails.
        row.current?.close();
        onDelete();
      }}
      style={styles.button}
    >
      <AppImage resizeMode="contain" source={picture} style={styles.picture} />
    </PressArea>
  );
  return (
    <SlidingRow behind={button} onOpen={() => closeOthers(row)} ref={row}>
      <View style={styles.row}>{children}</View>
    </SlidingRow>
  );
}

const styles = StyleSheet.create({
  row: { backgroundColor: colours.white },
  button: {
    alignItems: 'center',
    backgroundColor: colours.errorRed,
    justifyContent: 'center',
    outlineOffset: -3,
    width: 76,
  },
  picture: { height: 24, width: 24 },
});
