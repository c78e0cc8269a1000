import type { PressableProps } from 'react-native';

/** In the browser a pressable that isn't a button answers to Enter alone; switches and check boxes need the space bar. */
export const spaceKey = (press: () => void): Pick<PressableProps, 'onKeyDown'> => ({
  onKeyDown: (event) => {
    if (event.nativeEvent.key !== ' ') return;
    event.preventDefault();
    press();
  },
});
