import type { ComponentType } from 'react';

/** The native app has no kit page; see index.web.ts. */
export const KitPage: ComponentType | null = null;
