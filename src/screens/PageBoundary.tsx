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
import { LoadFailed } from '@/ui_kit/loading/LoadFailed';

interface Props {
  /** The route's or the tab's name. */
  name: string;
  children: ReactNode;
}

/** Error boundary around every page and home tab, so that a render error crashes only that page. */
export class PageBoundary extends Component<Props, { hasCrashed: boolean }> {
  override state = { hasCrashed: false };

  static getDerivedStateFromError = () => ({ hasCrashed: true });

  override componentDidCatch(failure: unknown) {
    writeError(`The page ${this.props.name} has crashed:`, failure);
    crashReports.report(failure);
  }

  override render() {
    return (
      <View style={styles.page} testID={`page-${this.props.name}`}>
        {this.state.hasCrashed ? (
          <CrashFallback onRetry={() => this.setState({ hasCrashed: false })} />
        ) : (
          <PortalHost>{this.props.children}</PortalHost>
        )}
      </View>
    );
  }
}

function CrashFallback({ onRetry }: { onRetry: () => void }) {
  const navigation = useNavigation();
  // `canGoBack` lags behind while a tab is being selected from outside.
  const canGoBack = useNavigationState(({ history, routes }) => (history ?? routes).length > 1);
  // `goBack` rather than a pop: from a tab, going back leads to the initial tab.
  const goBack = () => navigation.isFocused() && navigation.goBack();
  return (
    <PageContainer>
      {canGoBack && <PageHeader headerBgColour={colours.white} onBack={goBack} />}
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
