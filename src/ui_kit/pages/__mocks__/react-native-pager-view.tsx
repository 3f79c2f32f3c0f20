import { Component, type ReactNode } from 'react';
import { View } from 'react-native';

/** The test runner has no pager of a phone's; this one lets itself be told where to go. */
export default class PagerView extends Component<{ children: ReactNode }> {
  setPage() {}

  override render() {
    return <View>{this.props.children}</View>;
  }
}
