/*
 * Answers what the app asks about itself: maintenance, legal texts, and whether the caller has
 * rated it. The first two are open, so they work before sign-in.
 */
import { legalTexts } from '../../world/legal.ts';
import { booleanOf, type Paths } from '../call.ts';

export const appPaths = {
  'v2/admin/get-maintenance-log': {
    method: 'GET',
    open: true,
    answer: () => ({ maintenance: false, message: '', scheduled_time: null, environment: 'prod' }),
  },
  'v2/legal/tos': { method: 'GET', open: true, answer: () => ({ data: legalTexts.tos }) },
  'v2/legal/privacy': { method: 'GET', open: true, answer: () => ({ data: legalTexts.privacy }) },
  'v2/user/has-rated': { method: 'GET', answer: ({ me }) => ({ has_rated: me.hasRatedTheApp }) },
  'v2/user/toggle-has-rated': {
    method: 'GET',
    answer(call) {
      // Sets the flag to the sent value and doesn't flip it, despite the path's name, so a
      // repeated request changes nothing more.
      call.me.hasRatedTheApp = booleanOf(call, 'has_rated');
      return { has_rated: call.me.hasRatedTheApp };
    },
  },
} as const satisfies Paths;
