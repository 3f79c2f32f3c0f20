import type { ComponentType } from 'react';

/** The phone's app has no such page; see index.web.ts. */
export const KitPage: ComponentType | null = null;
