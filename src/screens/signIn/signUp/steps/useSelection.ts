import { useState } from 'react';
import type { RequestResult } from '@/core/requests/RequestResult';
import { useSending } from '@/ui_kit/buttons/useSending';

interface Options {
  startsWith: 'all' | 'none';
  send: (selected: number[]) => Promise<RequestResult>;
  onDone: () => void;
}

/** A choice among the rows of a step, and its sending. After a failure the choice is still there. */
export function useSelection(ids: number[], { startsWith, send: request, onDone }: Options) {
  const [chosen, setChosen] = useState<number[]>();
  const { isSending, send } = useSending();

  /** In the order of choosing. */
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
    /** For the step's button. */
    button: {
      loading: isSending,
      onNext: () =>
        selected.length > 0 ? send(() => request(selected), { onSent: onDone }) : onDone(),
    },
  };
}
