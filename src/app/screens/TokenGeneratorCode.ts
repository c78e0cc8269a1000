import { useFocusEffect } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { type CodeResult, totpService } from '@/v3/modules/auth/services/totpService';

const SECOND = 1000;

/** The running code of the generator on this device, whoever owns it; nothing when there is none. */
export function useRunningCode(): CodeResult | undefined {
  const generator = useSelector(({ totp, keychain }: RootState) =>
    totpService.getGenerator(totp, keychain, null, false),
  );
  const read = () => generator && totpService.generateToken(generator);
  const [code, setCode] = useState(read);

  useFocusEffect(() => {
    const refresh = () => setCode(read());
    refresh();
    const timer = setInterval(refresh, SECOND);
    const listener = AppState.addEventListener('change', refresh);
    return () => {
      clearInterval(timer);
      listener.remove();
    };
  });
  return code;
}
