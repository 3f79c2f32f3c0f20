import { createContext, useContext, useEffect } from 'react';

/** Says whether something covers the tabs' pages. The home shell provides it. */
export const CoverTabs = createContext<(isCovered: boolean) => void>(() => {});

/** Keeps screen readers out of the tabs' pages while the calling pop-up is open above them. */
export function useCoverTabs(): void {
  const coverTabs = useContext(CoverTabs);
  useEffect(() => {
    coverTabs(true);
    return () => coverTabs(false);
  }, [coverTabs]);
}
