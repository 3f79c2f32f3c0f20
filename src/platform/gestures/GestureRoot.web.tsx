import { type ReactNode, useEffect } from 'react';
import { watchSidewaysDrags } from './sidewaysDrags.web';

export function GestureRoot({ children }: { children: ReactNode }) {
  useEffect(watchSidewaysDrags, []);
  return children;
}
