import { useNavigation } from '@react-navigation/native';
import { InfoButton } from '@zelto/norvela';
import { useEffectEvent, useLayoutEffect } from 'react';
import { customHeader } from './headers';

interface InfoHeader {
  /** The screen's title, already translated. */
  title?: string;
  /** The button's accessible name, already translated. */
  label: string;
  onPress: () => void;
  testID?: string;
  /** Whether to leave the header as it is, for example while there is nothing to explain yet. */
  isHidden?: boolean;
}

/** Adds a button to the screen's header that explains the screen. */
export function useInfoHeader({
  title,
  label,
  onPress,
  testID = 'btn-info',
  isHidden = false,
}: InfoHeader): void {
  const navigation = useNavigation();
  const press = useEffectEvent(onPress);
  useLayoutEffect(() => {
    if (isHidden) return;
    const headerRightComponent = () => (
      <InfoButton aria-label={label} testID={testID} onPress={() => press()} />
    );
    navigation.setOptions(customHeader({ title, headerRightComponent }));
  }, [navigation, title, label, testID, isHidden]);
}
