import { useState } from 'react';
import { textStyle } from '@/core/theme';
import { FoldedLines } from '@/ui_kit/html/FoldedLines';

/** One line, and the rest for whoever asks for more. */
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
