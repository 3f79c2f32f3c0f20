import { Component, type ReactNode } from 'react';
import { View } from 'react-native';

/** Replaces the native pager in Jest. It renders its children and ignores `setPage`. */
export default class PagerView extends Component<{ children: ReactNode }> {
  setPage() {}

  override render() {
    return <View>{this.props.children}</View>;
  }
}
