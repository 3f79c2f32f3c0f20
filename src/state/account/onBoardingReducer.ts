import { keysAsValues } from '@/core/constants/keysAsValues';
import { sliceReducer } from '@/core/slice';

export const AlertActions = keysAsValues(
  'USE_DEEP_LINKING_FOR_FOLLOW',
  'SET_DEEP_LINKING_DETAILS',
  'CLEAR_DEEP_LINKING_DETAILS',
);

/** What sign-up and invitation links need across pages. */
export interface OnBoardingSlice {
  /** Kind and id of the link that was opened and not yet acted on. */
  deepLinkType: string | null | undefined;
  deepLinkID: number | string | null | undefined;
}

declare module '@/core/store' {
  interface RootState {
    onBoarding: OnBoardingSlice;
  }
}

const defaults: OnBoardingSlice = { deepLinkType: null, deepLinkID: null };

export const onBoardingReducer = sliceReducer<OnBoardingSlice>(defaults, {
  [AlertActions.SET_DEEP_LINKING_DETAILS]: (
    _,
    { type, id }: { type?: string; id?: number | string },
  ) => ({ deepLinkType: type, deepLinkID: id }),
  [AlertActions.USE_DEEP_LINKING_FOR_FOLLOW]: () => ({ deepLinkType: null }),
  [AlertActions.CLEAR_DEEP_LINKING_DETAILS]: () => defaults,
});
