import { useState } from 'react';
import type { RequestResult } from '@/core/requests/RequestResult';
import { useSending } from '@/ui_kit/buttons/useSending';

interface Options {
  startsWith: 'all' | 'none';
  send: (selected: number[]) => Promise<RequestResult>;
  onDone: () => void;
}

/**
 * Selects rows in a sign-up step and submits the selection. The selection is kept after a failure.
 */
export function useSelection(ids: number[], { startsWith, send: request, onDone }: Options) {
  const [chosen, setChosen] = useState<number[]>();
  const { isSending, send } = useSending();

  /** In the order in which they were selected. */
  const selected = chosen?.filter((id) => ids.includes(id)) ?? (startsWith === 'all' ? ids : []);
  const allSelected = ids.every((id) => selected.includes(id));

  return {
    selected,
    allSelected,
    toggle: (id: number) =>
      setChosen(
        selected.includes(id) ? selected.filter((other) => other !== id) : [...selected, id],
      ),
    toggleAll: () => setChosen(allSelected ? [] : ids),
    /** The props for the step's continue button. */
    button: {
      loading: isSending,
      onNext: () =>
        selected.length > 0 ? send(() => request(selected), { onSent: onDone }) : onDone(),
    },
  };
}
