import { resetPhone } from './phone';
import { resetStore, signIn } from './store';

/** Gives each test of the file a phone and a store as new, in which Dana is signed in. */
export function withSignedInUser(): void {
  beforeEach(() => {
    resetPhone();
    resetStore();
    signIn();
  });
}
