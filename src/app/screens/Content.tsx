import { Loader, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useRouteParams } from '@/app/shared/navigation';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { WebPage } from '@/platform/WebPage';

/** Shows a web page of the exchange or of a partner, under the application's header. */
export default function Content() {
  const { uri, title } = useRouteParams('Content');
  const styles = useThemeAwareObject(createStyles);
  const [isLoading, setIsLoading] = useState(true);
  useScreenTitle(title);

  return (
    <SafeAreaView edges={['bottom']} style={styles.screen}>
      <WebPage uri={uri} title={title} onLoaded={() => setIsLoading(false)} />
      {isLoading && (
        <View style={styles.loader}>
          <Loader />
        </View>
      )}
    </SafeAreaView>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: theme.bg.base },
    loader: {
      ...StyleSheet.absoluteFill,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: theme.bg.base,
    },
  });
