import { type RefObject, useLayoutEffect, useRef } from 'react';
import { type HostInstance, View, type ViewProps } from 'react-native';

interface Props extends ViewProps {
  index: number;
  ref: RefObject<HostInstance | null>;
}

/**
 * The place of a row in a list that lends its places to other rows as it is scrolled. The Tab key
 * and screen readers go by the order of the page's elements, so these are kept in that of the rows.
 */
export function ListCell({ index, ref, onLayout, ...props }: Props) {
  useLayoutEffect(() => {
    const cell = ref.current as unknown as HTMLElement;
    putInOrder(cell, index);
    return () => {
      rowOf.delete(cell);
    };
  }, [index, ref]);

  // A size is told a moment late here: by then the cell may have another row, and its old one be gone.
  const tellSize = useRef(onLayout);
  useLayoutEffect(() => {
    tellSize.current = onLayout;
  }, [onLayout]);
  return <View {...props} onLayout={(event) => tellSize.current?.(event)} ref={ref} />;
}

/** The rows of the cells that are in order. When several change, all have left before one is put in. */
const rowOf = new WeakMap<Element, number>();

function putInOrder(cell: HTMLElement, row: number): void {
  const cells = [...(cell.parentElement?.children ?? [])];
  const position = cells.indexOf(cell);
  const isInOrder = cells.every((other, at) => {
    const otherRow = rowOf.get(other);
    return otherRow === undefined || otherRow < row === at < position;
  });
  // One that moves loses the focus.
  if (!isInOrder) {
    const next = cells.find((other) => (rowOf.get(other) ?? -1) > row);
    cell.parentElement?.insertBefore(cell, next ?? null);
  }
  rowOf.set(cell, row);
}
