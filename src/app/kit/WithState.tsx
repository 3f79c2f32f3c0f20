import { type ReactNode, useState } from 'react';

interface Props<Value> {
  start: Value;
  children: (value: Value, setValue: (value: Value) => void) => ReactNode;
}

/** Owns the state of a controlled component, so that an example can be interactive. */
export function WithState<Value>({ start, children }: Props<Value>) {
  const [value, setValue] = useState(start);
  return children(value, setValue);
}
