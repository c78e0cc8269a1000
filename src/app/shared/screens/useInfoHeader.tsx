import { useNavigation } from '@react-navigation/native';
import { InfoButton } from '@zelto/norvela';
import { useEffectEvent, useLayoutEffect } from 'react';
import { customHeader } from './headers';

interface InfoHeader {
  /** Translated, as the label is. */
  title?: string;
  /** What the button explains. */
  label: string;
  onPress: () => void;
  testID?: string;
  /** There is nothing to explain, or not yet: the header stays as it is. */
  isHidden?: boolean;
}

/** Puts a button that explains the screen into its header. */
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
