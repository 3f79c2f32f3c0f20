import type { ReactNode, RefObject } from 'react';
import type { TextInputInstance, TextInputProps } from 'react-native';
import { Text, TextInput } from '@/core/text/Text';

export interface ColouredFieldProps extends Omit<TextInputProps, 'children' | 'multiline'> {
  value: string;
  /** The same text in its colours. */
  runs: ReactNode;
  inputRef: RefObject<TextInputInstance | null>;
}

/** A field of several lines. A phone's takes its text as runs, and then must not get a value. */
export const ColouredField = ({ value: _, runs, inputRef, ...field }: ColouredFieldProps) => (
  <TextInput {...field} multiline ref={inputRef}>
    <Text>{runs}</Text>
  </TextInput>
);
