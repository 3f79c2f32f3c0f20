import { act, screen } from '@testing-library/react-native';

/** Refreshes the first list on the screen that can be pulled down, without awaiting the result. */
export const pullToRefresh = () =>
  act(async () => {
    const [list] = screen.container.queryAll(({ props }) => props.refreshControl);
    list?.props.refreshControl.props.onRefresh();
  });
