import { type RefObject, useLayoutEffect, useRef } from 'react';
import { type HostInstance, View, type ViewProps } from 'react-native';

interface Props extends ViewProps {
  index: number;
  ref: RefObject<HostInstance | null>;
}

/**
 * The cell of a list that recycles its cells while scrolling. The Tab key and screen readers follow
 * the DOM order, so this keeps the cells' DOM order the same as the order of their rows.
 */
export function ListCell({ index, ref, onLayout, ...props }: Props) {
  useLayoutEffect(() => {
    const cell = ref.current as unknown as HTMLElement;
    putInOrder(cell, index);
    return () => {
      rowOf.delete(cell);
    };
  }, [index, ref]);

  // Layout events come late on the web, when the cell may have another row: use the latest handler.
  const latestOnLayout = useRef(onLayout);
  useLayoutEffect(() => {
    latestOnLayout.current = onLayout;
  }, [onLayout]);
  return <View {...props} onLayout={(event) => latestOnLayout.current?.(event)} ref={ref} />;
}

/**
 * The row index of each cell that is in order. All changed cells are removed before any is
 * re-added.
 */
const rowOf = new WeakMap<Element, number>();

function putInOrder(cell: HTMLElement, row: number): void {
  const cells = [...(cell.parentElement?.children ?? [])];
  const position = cells.indexOf(cell);
  const isInOrder = cells.every((other, at) => {
    const otherRow = rowOf.get(other);
    return otherRow === undefined || (at < position ? otherRow < row : otherRow >= row);
  });
  // Moving an element makes it lose the focus, so move it only if necessary.
  if (!isInOrder) {
    const next = cells.find((other) => (rowOf.get(other) ?? -1) > row);
    cell.parentElement?.insertBefore(cell, next ?? null);
  }
  rowOf.set(cell, row);
}
