import { useEffect, useEffectEvent, useState } from 'react';
import { useAlone } from '@/lib/core/useAlone';
import { clipboard } from '@/platform/clipboard';
import type { TwoFactorMethod } from '@/store/slices/login';
import { MethodTypes } from './methodTypes';
import { useGetZeltoCode } from './useGetZeltoCode';

/**
 * Holds the one-time code that the customer enters, and sends it. `method` tells where the code comes from. A
 * refused code stays to be corrected; with `isSpent` it is cleared.
 */
export function useCodeEntry(
  method?: Pick<TwoFactorMethod, 'method' | 'persistent_id'> | null,
  isSpent = false,
) {
  const kind = method?.method;
  const ownCode = useGetZeltoCode(method);
  const [code, setCode] = useState('');
  const [refused, setRefused] = useState(false);
  const { isBusy: busy, alone } = useAlone();

  const change = (next: string) => {
    setRefused(false);
    setCode(next);
  };

  const takeOwnCode = useEffectEvent(() => {
    if (kind === MethodTypes.APP && ownCode) change(ownCode);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each new code replaces the one that shows.
  useEffect(() => takeOwnCode(), [kind, ownCode]);

  /** `send` resolves with true if the code was accepted. It may move money, so it runs once at a time. */
  const submit = (send: (code: string) => Promise<boolean | undefined>) =>
    alone(async () => {
      // Clears the clipboard, so that the used code doesn't stay there.
      clipboard.copy('').catch(() => undefined);
      let accepted: boolean | undefined = false;
      try {
        accepted = await send(code);
      } catch {
        // If `send` rejects, the code counts as refused.
      }
      if (accepted === true) return;
      if (isSpent) setCode('');
      setRefused(true);
    });

  return { code, change, refused, busy, submit, hasOwnCode: ownCode !== '' };
}
