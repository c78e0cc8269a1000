import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import type { ZeltoGenerator } from '@/store/slices/keychain';
import type { TwoFactorMethod } from '@/store/slices/login';
import { isGeneratorOf, totpService } from '../totpService';

const STEP_SECONDS = 30;

/**
 * Returns the current code and the seconds until the next one. The code is empty if this device can't
 * generate it.
 */
function generateCurrentCode(generator?: Partial<ZeltoGenerator>): { token: string; remaining: number } {
  const code = generator && totpService.generateToken(generator);
  return code?.owner ? code : { token: '', remaining: STEP_SECONDS };
}

/**
 * Returns the current code of the application's own generator, or an empty text if the generator doesn't
 * belong to this second factor and to the customer who logs in.
 */
export function useGetZeltoCode(method?: Pick<TwoFactorMethod, 'persistent_id'> | null): string {
  const generator = useSelector(({ totp, keychain, login }: RootState) => {
    const ownGenerator = totpService.getGenerator(totp, keychain, login.attempt ?? login.stored);
    const isOfMethod = ownGenerator && method && isGeneratorOf(ownGenerator, method);
    return isOfMethod ? ownGenerator : undefined;
  });
  const [token, setToken] = useState(() => generateCurrentCode(generator).token);

  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const refreshToken = () => {
      const code = generateCurrentCode(generator);
      setToken(code.token);
      timer = setTimeout(refreshToken, code.remaining * 1000);
    };
    refreshToken();
    return () => clearTimeout(timer);
  }, [generator]);

  return token;
}
