import type { ReactNode } from 'react';

export const GestureRoot = ({ children }: { children: ReactNode }) => children;
