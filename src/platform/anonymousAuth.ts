import { settings } from '@/settings';
import type { AnonymousAuth } from './anonymousAuth.types';
import { createServiceLoader } from './outsideService';

const loadSdk = createServiceLoader('Anonymous sign-in', settings.services.firebaseFiles, async () => {
  const { getAuth, signInAnonymously, signOut } = await import('@react-native-firebase/auth');
  return { auth: getAuth(), signInAnonymously, signOut };
});

export const anonymousAuth: AnonymousAuth = {
  signIn: async () => {
    const sdk = await loadSdk();
    await sdk?.signInAnonymously(sdk.auth);
  },
  signOut: async () => {
    const sdk = await loadSdk();
    await sdk?.signOut(sdk.auth);
  },
};
