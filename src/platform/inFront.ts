import { AppState } from 'react-native';

/** Resolves once the application is in front and no system dialog covers it. */
export const inFront = (): Promise<void> =>
  new Promise((settle) => {
    if (AppState.currentState === 'active') {
      settle();
      return;
    }
    const subscription = AppState.addEventListener('change', (state) => {
      if (state !== 'active') return;
      subscription.remove();
      settle();
    });
  });
