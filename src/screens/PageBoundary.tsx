import { useNavigation, useNavigationState } from '@react-navigation/native';
import { Component, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { defaultError } from '@/core/dialogs/alerts';
import { colours } from '@/core/theme';
import { writeError } from '@/platform/console';
import { crashReports } from '@/platform/crashReports';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { PortalHost } from '@/ui_kit/frames/Portal';
import { PageHeader } from '@/ui_kit/headers/PageHeader';
import { LoadFailed } from '@/ui_kit/lists/LoadFailed';

interface Props {
  /** Of the route or the tab. */
  name: string;
  children: ReactNode;
}

/** The last net under every page and home tab: one that fails to draw takes only itself down. */
export class PageBoundary extends Component<Props, { hasFallen: boolean }> {
  override state = { hasFallen: false };

  static getDerivedStateFromError = () => ({ hasFallen: true });

  override componentDidCatch(failure: unknown) {
    writeError(`The page ${this.props.name} has fallen:`, failure);
    crashReports.report(failure);
  }

  override render() {
    return (
      <View style={styles.page} testID={`page-${this.props.name}`}>
        {this.state.hasFallen ? (
          <FallenPage onRetry={() => this.setState({ hasFallen: false })} />
        ) : (
          <PortalHost>{this.props.children}</PortalHost>
        )}
      </View>
    );
  }
}

function FallenPage({ onRetry }: { onRetry: () => void }) {
  const navigation = useNavigation();
  // `canGoBack` lags behind while a tab is being selected from outside.
  const hasWayBack = useNavigationState(({ history, routes }) => (history ?? routes).length > 1);
  // Not a pop: from a tab, the way back leads to the first tab.
  const goBack = () => navigation.isFocused() && navigation.goBack();
  return (
    <PageContainer>
      {hasWayBack && <PageHeader headerBgColour={colours.white} onBack={goBack} />}
      <LoadFailed
        onRetry={onRetry}
        reason={defaultError}
        style={styles.failure}
        title="This page could not be shown."
      />
    </PageContainer>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  failure: { flex: 1, justifyContent: 'center' },
});
