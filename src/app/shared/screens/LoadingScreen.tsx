import {
  blockDialogs,
  DialogsAllowedContext,
  HeaderBar,
  Loader,
  type Theme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { use, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { HeaderLeftComponent } from './ScreenHeader';

interface LoadingScreenProps {
  /**
   * Whether the screen that is loading has its own header. Until it is loaded, a back button is shown
   * instead.
   */
  hasOwnHeader?: boolean;
  /** Called by the back button. Without this function there is no button. */
  goBack?: () => void;
}

/** Placeholder for a screen that is still loading. No dialog opens over it. */
export function LoadingScreen({ hasOwnHeader = false, goBack }: LoadingScreenProps) {
  const styles = useThemeAwareObject(createStyles);
  const { top } = useSafeAreaInsets();
  const isFocused = use(DialogsAllowedContext);
  useEffect(() => (isFocused ? blockDialogs() : undefined), [isFocused]);
  return (
    <View style={styles.screen}>
      {hasOwnHeader && goBack && (
        <View style={{ paddingTop: top }}>
          <HeaderBar left={<HeaderLeftComponent iconName="ChevronLeft" onPress={goBack} />} />
        </View>
      )}
      <View style={styles.body}>
        <Loader />
      </View>
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({ screen: { flex: 1, backgroundColor: theme.bg.base }, body: { flex: 1 } });
