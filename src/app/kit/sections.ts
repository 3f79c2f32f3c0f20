import { images } from './images.looks';
import type { Look } from './Look';

/** What /kit?show=NAME shows. A new section is a file NAME.looks.tsx and a line here. */
export const sections: Record<string, Look[]> = {
  images,
};
