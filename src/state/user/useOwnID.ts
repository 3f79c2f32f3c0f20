import { useSelector } from '@/core/store';

/** The signed-in user's id. Undefined until their profile has been loaded. */
export const useOwnID = () => useSelector(({ userProfileData }) => userProfileData?.id);
