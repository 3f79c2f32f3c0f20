import { buttons } from './buttons.looks';
import { choices } from './choices.looks';
import { episodes } from './episodes.looks';
import { fields } from './fields.looks';
import { forms } from './forms.looks';
import { frames } from './frames.looks';
import { groups } from './groups.looks';
import { headers } from './headers.looks';
import { html } from './html.looks';
import { images } from './images.looks';
import type { Look } from './Look';
import { lists } from './lists.looks';
import { loading } from './loading.looks';
import { longLists } from './longLists.looks';
import { mentions } from './mentions.looks';
import { people } from './people.looks';
import { personRows } from './personRows.looks';
import { player } from './player.looks';
import { playingLists } from './playList.looks';
import { sharing } from './sharing.looks';
import { swipes } from './swipes.looks';
import { tiles } from './tiles.looks';

/** The sections of /kit?show=NAME. To add one, write NAME.looks.tsx and list it here. */
export const sections: Record<string, Look[]> = {
  buttons,
  choices,
  episodes,
  fields,
  forms,
  frames,
  groups,
  headers,
  html,
  images,
  lists,
  loading,
  longLists,
  mentions,
  people,
  personRows,
  player,
  playingLists,
  sharing,
  swipes,
  tiles,
};
