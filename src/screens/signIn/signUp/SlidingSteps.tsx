/*
 * Renders up to two layers on top of each other, each in its own `SlideTransition`. Both slides
 * restart when `current` changes, and the end of the outgoing slide unmounts the previous step.
 * Keying by `visit.key` lets a step keep its state while it turns from current into leaving.
 */
import { type ReactElement, type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colours } from '@/core/theme';
import { sidePadding } from '@/ui_kit/CommonStyles';
import { useInert } from '@/ui_kit/pages/useInert';
import { SlideTransition } from './SlideTransition';
import type { Visit } from './useVisits';

interface Props {
  current: Visit;
  previous?: Visit;
  renderStep: (visit: Visit) => ReactElement;
}

/** In points. */
const distance = 600;

/**
 * Slides the current step in and the previous step out. The previous step stays mounted, with its
 * state, until the animation ends.
 */
export function SlidingSteps({ current, previous, renderStep }: Props) {
  // Holds the visit whose exit slide has finished. It is compared by identity, so a different
  // `previous` is rendered again without resetting this state.
  const [gone, setGone] = useState<Visit>();
  const goBack = previous && previous.page.pageIndex > current.page.pageIndex;
  // Going forward, the new step moves from 600 to 0 and the old one from 0 to -600. Going back
  // flips both signs. Without a previous step the offset is 0, so the first step appears in place.
  const offset = previous ? (goBack ? -distance : distance) : 0;
  const visits = previous && previous !== gone ? [previous, current] : [current];

  return (
    <View style={styles.area}>
      {visits.map((visit) => {
        const isLeaving = visit !== current;
        return (
          <SlideTransition
            changeTrigger={current}
            customStyle={StyleSheet.absoluteFill}
            endValue={isLeaving ? -offset : 0}
            key={visit.key}
            onEnd={() => isLeaving && setGone(visit)}
            startValue={isLeaving ? 0 : offset}
          >
            <Layer isLeaving={isLeaving}>{renderStep(visit)}</Layer>
          </SlideTransition>
        );
      })}
    </View>
  );
}

function Layer({ isLeaving, children }: { isLeaving: boolean; children: ReactNode }) {
  const view = useInert(isLeaving);
  return (
    <View
      aria-hidden={isLeaving}
      ref={view}
      style={[styles.layer, sidePadding, isLeaving && styles.leaving]}
    >
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1, overflow: 'hidden' },
  layer: { backgroundColor: colours.white, flex: 1 },
  leaving: { pointerEvents: 'none' },
});
