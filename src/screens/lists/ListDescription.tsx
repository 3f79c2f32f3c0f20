import { useState } from 'react';
import { textStyle } from '@/core/theme';
import { FoldedLines } from '@/ui_kit/html/FoldedLines';

/** A list's description, collapsed to one line until the user expands it. */
export function ListDescription({ text }: { text: string }) {
  const [readMoreOn, setReadMoreOn] = useState(false);
  return (
    <FoldedLines
      font={textStyle('large-regular-headingBlack')}
      isExpanded={readMoreOn}
      lines={1}
      onToggle={() => setReadMoreOn(!readMoreOn)}
      text={text}
      toggleFont={textStyle('large-bold-headingBlack')}
    />
  );
}
