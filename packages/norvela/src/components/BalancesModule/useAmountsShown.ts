import { use, useEffect, useState } from 'react';
import { useSharedValue, withSpring } from 'react-native-reanimated';
import { DeviceStorageContext } from '../../theme/deviceStorage';

const SHOW_EYE_KEY = '@SHOW_EYE';

/** The customer's choice to show or hide amounts, shared by all balance cards and stored on the device. */
export function useAmountsShown() {
  const storage = use(DeviceStorageContext);
  const [areAmountsShown, setAmountsShown] = useState(true);
  /** Rotation of the eye icon, in half turns. */
  const rotation = useSharedValue(0);

  useEffect(() => {
    storage?.getItem(SHOW_EYE_KEY).then(
      (stored) => {
        if (stored) setAmountsShown(stored !== 'false');
      },
      // Amounts are shown if the choice can't be read.
      () => undefined,
    );
  }, [storage]);

  const toggle = () => {
    setAmountsShown(!areAmountsShown);
    // The eye icon turns only after the choice has been stored.
    Promise.resolve(storage?.setItem(SHOW_EYE_KEY, JSON.stringify(!areAmountsShown))).then(
      () => rotation.set(withSpring(rotation.get() === 0 ? 1 : 0)),
      () => undefined,
    );
  };

  return { areAmountsShown, toggle, rotation };
}
