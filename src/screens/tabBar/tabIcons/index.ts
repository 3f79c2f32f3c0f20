import type { HomeTabRoute } from '@/core/navigation/homeTabs';

/** Keyframes, evenly spaced over the animation. */
export interface Motion {
  /** Translation in points. Positive is to the right (`x`) and down (`y`). */
  x?: number[];
  y?: number[];
  turn?: string[];
  /** The origin of the rotation, in percent from the top left. */
  pivot?: string;
}

/** An icon's SVG paths, in a 24 × 24 viewBox. */
export interface TabIconSource {
  /** The area that is filled with yellow when the tab is selected. */
  accent: string;
  lines: string;
  /** The strokes that `motion` animates. They end in their starting position. */
  moving: string;
  motion: Motion;
}

/** All icons share one style: equal stroke width, round caps, one movement and a yellow accent. */
export const tabIcons: Record<HomeTabRoute, TabIconSource> = {
  Feed: {
    accent: 'M6 3.5h12A2.5 2.5 0 0 1 20.5 6v4H3.5V6A2.5 2.5 0 0 1 6 3.5z',
    lines:
      'M6 3.5h12A2.5 2.5 0 0 1 20.5 6v12a2.5 2.5 0 0 1-2.5 2.5H6A2.5 2.5 0 0 1 3.5 18V6A2.5 2.5 0 0 1 6 3.5zM3.5 10h17',
    moving: 'M7.5 13.75h9M7.5 17h5',
    motion: { x: [0, 1.5, 0] },
  },
  Library: {
    accent: 'M8.25 3.5h4.5v17h-4.5z',
    lines: 'M3.75 6.5h4.5v14h-4.5zM8.25 3.5h4.5v17h-4.5z',
    moving: 'M14.2 6.9l3.7-1 3.6 13.4-3.7 1z',
    motion: { turn: ['0deg', '7deg', '0deg'], pivot: '86% 82%' },
  },
  Search: {
    accent: 'M10.5 4a6.5 6.5 0 1 1 0 13 6.5 6.5 0 0 1 0-13z',
    lines: '',
    moving: 'M10.5 4a6.5 6.5 0 1 1 0 13 6.5 6.5 0 0 1 0-13zM15.25 15.25l5.25 5.25',
    motion: { x: [0, 1.2, 0, -1.2, 0], y: [0, -1.2, -1.8, -0.8, 0] },
  },
  Alerts: {
    accent: 'M12 3.5a6 6 0 0 0-6 6c0 5-2 7-2 7h16s-2-2-2-7a6 6 0 0 0-6-6z',
    lines: '',
    moving: 'M12 3.5a6 6 0 0 0-6 6c0 5-2 7-2 7h16s-2-2-2-7a6 6 0 0 0-6-6zM10 20a2.2 2.2 0 0 0 4 0',
    motion: { turn: ['0deg', '-11deg', '8deg', '-5deg', '2deg', '0deg'], pivot: '50% 12%' },
  },
  Profile: {
    accent: 'M4.5 20.5c.5-4.2 3.6-6.5 7.5-6.5s7 2.3 7.5 6.5z',
    lines: 'M4.5 20.5c.5-4.2 3.6-6.5 7.5-6.5s7 2.3 7.5 6.5z',
    moving: 'M12 3.5a3.75 3.75 0 1 1 0 7.5 3.75 3.75 0 0 1 0-7.5z',
    motion: { y: [0, -1.2, 0] },
  },
};
