import type { ReactNode } from 'react';

/** How pages lie on each other. A phone has its own way. */
export const layering = {};

export const PageLayer = ({ children }: { children: ReactNode }) => children;
