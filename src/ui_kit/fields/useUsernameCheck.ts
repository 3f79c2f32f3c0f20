import { useEffect, useRef, useState } from 'react';
import { checkUsernameExists } from '@/server/rest/accounts';

/** "unchecked": the name is empty, or the request failed. */
type UsernameStatus = 'unchecked' | 'checking' | 'free' | 'taken';

interface Options {
  /** A name that needs no check: the user's own, or a name that has already passed. */
  known?: string;
  /** The debounce, in milliseconds. */
  delay?: number;
}

async function fetchStatus(username: string): Promise<UsernameStatus> {
  const reply = await checkUsernameExists(username);
  if (!reply.ok) return 'unchecked';
  return reply.body.success ? 'taken' : 'free';
}

/** Checks whether a username is available. A response for an earlier name is ignored. */
export function useUsernameCheck(username: string, { known, delay = 500 }: Options = {}) {
  const [result, setResult] = useState<{ username: string; status: UsernameStatus }>();
  /** The current username, by which `confirm` recognises a response for an earlier one. */
  const inField = useRef<string>(null);
  const needsCheck = username !== '' && username !== known;

  useEffect(() => {
    inField.current = username;
    let isWanted = true;
    const check = async () => {
      const status = await fetchStatus(username);
      if (isWanted) setResult({ username, status });
    };
    const timer = needsCheck ? setTimeout(check, delay) : undefined;
    return () => {
      inField.current = null;
      isWanted = false;
      clearTimeout(timer);
      setResult(undefined);
    };
  }, [username, needsCheck, delay]);

  const withoutCheck = username === '' ? 'unchecked' : 'free';
  const checked = result?.username === username ? result.status : 'checking';
  const status: UsernameStatus = needsCheck ? checked : withoutCheck;

  /** Call on submit: retries a check that failed. Proceed only if the result is "free". */
  const confirm = async (): Promise<UsernameStatus> => {
    if (!needsCheck || status !== 'unchecked') return status;
    setResult(undefined);
    const second = await fetchStatus(username);
    if (inField.current !== username) return 'unchecked';
    setResult({ username, status: second });
    return second;
  };

  return {
    status,
    confirm,
    /** Props to spread onto a `FormTextField`. */
    field: {
      loading: status === 'checking',
      invalidInput: status === 'free' || status === 'taken' ? status === 'taken' : null,
      errorMessage: status === 'taken' ? 'Sorry! That username is already taken.' : '',
    },
  };
}
