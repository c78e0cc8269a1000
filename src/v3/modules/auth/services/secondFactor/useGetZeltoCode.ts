import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import type { ZeltoGenerator } from '@/store/slices/keychain';
import type { TwoFactorMethod } from '@/store/slices/login';
import { isGeneratorOf, totpService } from '../totpService';

const STEP_SECONDS = 30;

/** The empty text when this device can't make the user's codes. */
function currentCode(generator?: Partial<ZeltoGenerator>): { token: string; remaining: number } {
  const code = generator && totpService.generateToken(generator);
  return code?.owner ? code : { token: '', remaining: STEP_SECONDS };
}

/** The code of the application's own generator, as long as it is the one that this method of whoever logs in here asks for. */
export function useGetZeltoCode(method?: Pick<TwoFactorMethod, 'persistent_id'> | null): string {
  const generator = useSelector(({ totp, keychain, login }: RootState) => {
    const own = totpService.getGenerator(totp, keychain, login.attempt ?? login.stored);
    return own && method && isGeneratorOf(own, method) ? own : undefined;
  });
  const [token, setToken] = useState(() => currentCode(generator).token);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const refresh = () => {
      const code = currentCode(generator);
      setToken(code.token);
      timer = setTimeout(refresh, code.remaining * 1000);
    };
    refresh();
    return () => clearTimeout(timer);
  }, [generator]);
  return token;
}
