import type { ReactNode, RefObject } from 'react';
import type { TextInputInstance, TextInputProps } from 'react-native';
import { Text, TextInput } from '@/core/text/Text';

export interface ColouredFieldProps extends Omit<TextInputProps, 'children' | 'multiline'> {
  value: string;
  /** The same text as `value`, as coloured `Text` runs. */
  runs: ReactNode;
  inputRef: RefObject<TextInputInstance | null>;
}

/**
 * A multiline input with coloured text. Natively the runs are its children, which rules out
 * `value`.
 */
export const ColouredField = ({ value: _, runs, inputRef, ...field }: ColouredFieldProps) => (
  <TextInput {...field} multiline ref={inputRef}>
    <Text>{runs}</Text>
  </TextInput>
);
