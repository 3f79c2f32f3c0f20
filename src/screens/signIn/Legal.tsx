import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, ScrollView, type ScrollViewInstance, StyleSheet } from 'react-native';
import { APIMethod } from '@/core/constants/server';
import * as shape from '@/core/records/shapes';
import { sendAPIRequest } from '@/core/requests/sendAPIRequest';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { TwoOptionToggle } from '@/ui_kit/buttons/TwoOptionToggle';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { PageHeader } from '@/ui_kit/headers/PageHeader';
import { LoadFailed } from '@/ui_kit/lists/LoadFailed';
import type { PageProps } from '../page';

const sides = {
  terms: { name: 'Terms of use', path: 'legal/tos' },
  privacy: { name: 'Privacy policy', path: 'legal/privacy' },
} as const;

type Side = keyof typeof sides;

const legalText = shape.record({ data: shape.text });

interface LegalResult {
  text?: string;
  /** The server's error message, if the request failed. */
  reason?: string;
}

/** The terms of use and the privacy policy, one at a time. */
export function Legal({ navigation, route }: PageProps<'Legal'>) {
  const [side, setSide] = useState<Side>(route.params.initial === 'terms' ? 'terms' : 'privacy');
  const { result, forgetFailure } = useLegalText(side);
  const body = useRef<ScrollViewInstance>(null);

  const toggle = () => {
    const other = side === 'terms' ? 'privacy' : 'terms';
    setSide(other);
    forgetFailure(other);
    body.current?.scrollTo({ y: 0, animated: false });
  };

  return (
    <PageContainer headerBgColour={colours.headerGrey}>
      <PageHeader
        backButtonTestID="legal-back-button"
        centerBackButton
        onBack={() => AppManager.goBackPage(1, navigation)}
        style={styles.header}
      >
        <TwoOptionToggle
          active={sides[side].name}
          leftName={sides.terms.name}
          rightName={sides.privacy.name}
          toggle={toggle}
        />
      </PageHeader>
      <ScrollView
        contentContainerStyle={styles.content}
        ref={body}
        showsVerticalScrollIndicator={false}
        // The text has no focusable content, so the view must be focusable to scroll by keyboard.
        tabIndex={0}
        testID="scroll-Legals"
      >
        {result ? (
          <Outcome {...result} onRetry={() => forgetFailure(side)} />
        ) : (
          <ActivityIndicator aria-label="Loading" color={colours.headingBlack} />
        )}
      </ScrollView>
    </PageContainer>
  );
}

const Outcome = ({ text, reason, onRetry }: LegalResult & { onRetry: () => void }) =>
  text ? (
    <Text style={textStyle('large-regular-textGrey')}>{text}</Text>
  ) : (
    <LoadFailed onRetry={onRetry} reason={reason} title="An error has occurred." />
  );

/** Fetches each text when it is first shown, and caches it while the page is mounted. */
function useLegalText(side: Side) {
  const [results, setResults] = useState<Partial<Record<Side, LegalResult>>>({});
  const result = results[side];

  useEffect(() => {
    if (result) return;
    const saveResult = (next: LegalResult) =>
      // Switching back and forth can send two requests. A late failure must not replace a loaded
      // text.
      setResults((known) => (known[side]?.text ? known : { ...known, [side]: next }));
    sendAPIRequest(sides[side].path, { method: APIMethod.GET, answer: legalText }).then((reply) =>
      saveResult(reply.ok ? { text: reply.body.data } : { reason: reply.message }),
    );
  }, [result, side]);

  /** Clears a failed result, so that the effect above retries. */
  const forgetFailure = (of: Side) =>
    setResults((known) => (known[of]?.text ? known : { ...known, [of]: undefined }));

  return { result, forgetFailure };
}

const styles = StyleSheet.create({
  header: { paddingVertical: CorValues.halfPadding },
  content: { padding: CorValues.padding },
});
