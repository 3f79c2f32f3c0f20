import { render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import type { HostInstance } from 'react-native';
import { ListCell } from './ListCell.web';

test('a late layout event goes to the cell’s current row', async () => {
  const ref = createRef<HostInstance>();
  const measured: number[] = [];
  const cellOf = (row: number) => (
    <ListCell index={row} onLayout={() => measured.push(row)} ref={ref} testID="cell" />
  );
  await render(cellOf(40));
  const tellLate = screen.getByTestId('cell').props.onLayout;

  await screen.rerender(cellOf(2));
  tellLate({ nativeEvent: { layout: { x: 0, y: 0, width: 320, height: 72 } } });

  expect(measured).toEqual([2]);
});
