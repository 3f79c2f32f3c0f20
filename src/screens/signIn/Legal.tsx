import { useRef, useState } from 'react';
import { ActivityIndicator, ScrollView, type ScrollViewInstance, StyleSheet } from 'react-native';
import * as shape from '@/core/records/shapes';
import { sendAPIRequest } from '@/core/requests/sendAPIRequest';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { TwoOptionToggle } from '@/ui_kit/buttons/TwoOptionToggle';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { PageHeader } from '@/ui_kit/headers/PageHeader';
import { Pending } from '@/ui_kit/loading/Pending';
import { useRequest } from '@/ui_kit/loading/useRequest';
import type { PageProps } from '../page';

const sides = {
  terms: { name: 'Terms of use', path: 'legal/tos' },
  privacy: { name: 'Privacy policy', path: 'legal/privacy' },
} as const;

type Side = keyof typeof sides;

const legalText = shape.record({ data: shape.text });

/** The terms of use and the privacy policy, one at a time. */
export function Legal({ navigation, route }: PageProps<'Legal'>) {
  const [side, setSide] = useState<Side>(route.params.initial === 'terms' ? 'terms' : 'privacy');
  const [texts, setTexts] = useState<Partial<Record<Side, string>>>({});
  const text = texts[side];
  const body = useRef<ScrollViewInstance>(null);

  const load = async () => {
    const reply = await sendAPIRequest(sides[side].path, { withAuth: false, answer: legalText });
    // The other text may be on screen by now, but this one is kept for later.
    if (reply.ok) setTexts((loaded) => ({ ...loaded, [side]: reply.body.data }));
    return reply;
  };
  const loadStatus = useRequest(side, load, text !== undefined);

  const toggle = () => {
    setSide(side === 'terms' ? 'privacy' : 'terms');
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
        {text === undefined ? (
          <Pending
            loadStatus={loadStatus}
            failure="An error has occurred."
            placeholder={<ActivityIndicator aria-label="Loading" color={colours.headingBlack} />}
          />
        ) : (
          <Text style={textStyle('large-regular-textGrey')}>{text}</Text>
        )}
      </ScrollView>
    </PageContainer>
  );
}

const styles = StyleSheet.create({
  header: { paddingVertical: CorValues.halfPadding },
  content: { padding: CorValues.padding },
});
