import { useSelector } from '@/core/store';

/** Missing until the server has told who is signed in. */
export const useOwnID = () => useSelector(({ userProfileData }) => userProfileData?.id);
