import { useEffect, useEffectEvent, useState } from 'react';
import { useExclusiveTask } from '@/lib/core/useExclusiveTask';
import { clipboard } from '@/platform/clipboard';
import type { TwoFactorMethod } from '@/store/slices/login';
import { MethodTypes } from './methodTypes';
import { useGetZeltoCode } from './useGetZeltoCode';

/**
 * Holds the one-time code that the customer enters, and sends it. `method` tells where the code comes from. A
 * refused code stays in the field to be corrected, or is cleared if `clearsRefusedCode` is set.
 */
export function useCodeEntry(
  method?: Pick<TwoFactorMethod, 'method' | 'persistent_id'> | null,
  clearsRefusedCode = false,
) {
  const kind = method?.method;
  const ownCode = useGetZeltoCode(method);
  const [code, setCode] = useState('');
  const [refused, setRefused] = useState(false);
  const { isBusy: busy, runTask } = useExclusiveTask();

  const change = (next: string) => {
    setRefused(false);
    setCode(next);
  };

  const takeOwnCode = useEffectEvent(() => {
    if (kind === MethodTypes.APP && ownCode) change(ownCode);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each new code replaces the one that shows.
  useEffect(() => takeOwnCode(), [kind, ownCode]);

  /**
   * Sends the code with `send`, which resolves with true if the code was accepted. Further calls are ignored
   * until `send` has ended, because it may move money.
   */
  const submit = (send: (code: string) => Promise<boolean | undefined>) =>
    runTask(async () => {
      // Clears the clipboard, so that the used code doesn't stay there.
      clipboard.copy('').catch(() => undefined);
      let accepted: boolean | undefined = false;
      try {
        accepted = await send(code);
      } catch {
        // If `send` rejects, the code counts as refused.
      }
      if (accepted === true) return;
      if (clearsRefusedCode) setCode('');
      setRefused(true);
    });

  return { code, change, refused, busy, submit, hasOwnCode: ownCode !== '' };
}
