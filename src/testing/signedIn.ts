import { resetPhone } from './phone';
import { resetStore, signIn } from './store';

/** Resets the mock device and the store before each test in the file, and signs Dana in. */
export function withSignedInUser(): void {
  beforeEach(() => {
    resetPhone();
    resetStore();
    signIn();
  });
}
