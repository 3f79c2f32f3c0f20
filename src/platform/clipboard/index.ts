import { setStringAsync } from 'expo-clipboard';

export const clipboard = {
  setText: async (text: string): Promise<void> => {
    if (!(await setStringAsync(text))) throw new Error('The clipboard took no text');
  },
};
