import { getState } from '@/core/store';
import type { LinkReport } from '@/platform/links/types';
import { resetStore } from '@/testing/store';
import { watchLinks } from './watchLinks';

const mockListeners: ((report: LinkReport) => void)[] = [];

jest.mock('@/platform/links', () => ({
  links: { watch: (listener: (report: LinkReport) => void) => mockListeners.push(listener) },
}));

test('stores the data of deep links, and subscribes only once', () => {
  watchLinks();
  watchLinks();
  const [open = () => {}, ...others] = mockListeners;
  expect(others).toEqual([]);

  const shared = { share_type: 'group', share_item_id: 42 };
  const cases = [
    { params: { custom_object: shared, more: 1 }, deepLinkType: 'group', deepLinkID: 42 },
    { params: { share_type: 'profile' }, deepLinkType: 'profile', deepLinkID: undefined },
    { params: { '+non_branch_link': 'sonavera://x' }, deepLinkType: null, deepLinkID: null },
    { error: 'no', params: { custom_object: shared }, deepLinkType: null, deepLinkID: null },
  ];
  for (const { params, error = null, ...details } of cases) {
    resetStore();
    open({ error, params: JSON.parse(JSON.stringify(params)) });
    expect(getState().branchIODataCache).toEqual(params);
    expect(getState().onBoarding).toMatchObject(details);
  }
});
