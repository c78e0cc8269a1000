import { useNavigation } from '@react-navigation/native';
import { HeaderButton, useTheme } from '@zelto/norvela';
import { useEffectEvent, useLayoutEffect } from 'react';
import { customHeader } from '@/app/shared/screens/headers';

interface InfoHeader {
  /** Translated, as the label is. */
  title: string;
  label: string;
  onPress: () => void;
}

/** The title of a screen, and a button that explains the screen. */
export function useInfoHeader({ title, label, onPress }: InfoHeader): void {
  const navigation = useNavigation();
  const { theme } = useTheme();
  const fill = theme.textColor.neutralDarker;
  const press = useEffectEvent(onPress);
  useLayoutEffect(() => {
    const headerRightComponent = () => (
      <HeaderButton
        name="Info"
        fill={fill}
        aria-label={label}
        testID="btn-trade-info"
        onPress={() => press()}
      />
    );
    navigation.setOptions(customHeader({ title, headerRightComponent }));
  }, [navigation, title, label, fill]);
}
