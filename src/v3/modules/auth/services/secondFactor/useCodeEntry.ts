import { useEffect, useEffectEvent, useState } from 'react';
import { useAlone } from '@/lib/core/useAlone';
import { clipboard } from '@/platform/clipboard';
import type { TwoFactorMethod } from '@/store/slices/login';
import { MethodTypes } from './methodTypes';
import { useGetZeltoCode } from './useGetZeltoCode';

/**
 * A one-time code on its way from the user to the service. `method` tells where the code comes from. A refused one stays
 * to be corrected, unless it `isSpent`.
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

  /** `send` answers whether the code opened; it may move money, so it runs once at a time. */
  const submit = (send: (code: string) => Promise<boolean | undefined>) =>
    alone(async () => {
      // A code that was used has no business there.
      clipboard.copy('').catch(() => undefined);
      let accepted: boolean | undefined = false;
      try {
        accepted = await send(code);
      } catch {
        // Whoever fails without a word has not accepted the code.
      }
      if (accepted === true) return;
      if (isSpent) setCode('');
      setRefused(true);
    });

  return { code, change, refused, busy, submit, hasOwnCode: ownCode !== '' };
}
