import type { ReactNode } from 'react';

/** Screen options for stacked pages. Only the web needs any; see PageLayer.web.tsx. */
export const stackingOptions = {};

export const PageLayer = ({ children }: { children: ReactNode }) => children;
