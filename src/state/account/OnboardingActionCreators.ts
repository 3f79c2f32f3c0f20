import { AlertActions } from './onBoardingReducer';

export const setDeepLinkingDetails = (type: string | undefined, id?: number | string) => ({
  type: AlertActions.SET_DEEP_LINKING_DETAILS,
  payload: { type, id },
});

export const clearDeepLinkingDetails = () => ({ type: AlertActions.CLEAR_DEEP_LINKING_DETAILS });

/** Clears the kind and keeps the id. */
export const useDeepLinkingForFollow = () => ({ type: AlertActions.USE_DEEP_LINKING_FOR_FOLLOW });
