import { useEffect, useEffectEvent, useState } from 'react';
import { useExclusiveTask } from '@/lib/core/useExclusiveTask';
import { clipboard } from '@/platform/clipboard';
import type { TwoFactorMethod } from '@/store/slices/login';
import { MethodTypes } from './methodTypes';
import { useGetZeltoCode } from './useGetZeltoCode';

/**
 * Holds the one-time code that the customer enters, and sends it. `method` tells where the code comes from. A
 * sent code stays in the field, unless `shouldClearSentCode` is set.
 */
export function useCodeEntry(
  method?: Pick<TwoFactorMethod, 'method' | 'persistent_id'> | null,
  { shouldClearSentCode = false } = {},
) {
  const kind = method?.method;
  const ownCode = useGetZeltoCode(method);
  const [code, setCode] = useState('');
  const [isRefused, setRefused] = useState(false);
  const { isBusy, runTask } = useExclusiveTask();

  const changeCode = (newCode: string) => {
    setRefused(false);
    setCode(newCode);
  };

  const fillInOwnCode = useEffectEvent(() => {
    if (kind === MethodTypes.APP && ownCode) changeCode(ownCode);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each new code replaces the previous one.
  useEffect(() => fillInOwnCode(), [kind, ownCode]);

  /**
   * Sends the code with `send`, which resolves with true if the code was accepted. Further calls are ignored
   * until `send` has ended, because it may move money.
   */
  const submit = (send: (code: string) => Promise<boolean | undefined>) =>
    runTask(async () => {
      // Clears the clipboard, so that the used code doesn't stay there.
      clipboard.copy('').catch(() => undefined);
      // Not after the response: a newer code may have been pasted by then.
      if (shouldClearSentCode) setCode('');
      let isAccepted: boolean | undefined = false;
      try {
        isAccepted = await send(code);
      } catch {
        // If `send` rejects, the code counts as refused.
      }
      if (isAccepted !== true) setRefused(true);
    });

  return { code, changeCode, isRefused, isBusy, submit, hasOwnCode: ownCode !== '' };
}
