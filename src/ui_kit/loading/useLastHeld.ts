import { useState } from 'react';

/** A slot's record as the page last had it, also after a page over it has taken the slot. */
export function useLastHeld<Held>(id: number, record: Held | undefined): Held | undefined {
  const [last, setLast] = useState({ id, record });
  if (record && record !== last.record) setLast({ id, record });
  return record ?? (last.id === id ? last.record : undefined);
}
