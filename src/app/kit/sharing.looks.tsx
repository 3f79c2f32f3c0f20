import { SocialShareRow } from '@/sharing/SocialShareRow';
import type { Look } from './Look';

export const sharing: Look[] = [
  {
    name: 'SocialShareRow',
    look: <SocialShareRow itemID={1} itemTitle="Quiet mornings" itemType="playlist" />,
  },
];
