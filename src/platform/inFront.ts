import { AppState } from 'react-native';

/** Settles once the application is in front and no question of the system lies over it. */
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
