import { Layout, Loader, SliderIndicator, Spacing, TextView, useTheme } from '@zelto/norvela';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useAnimatedScrollHandler, useSharedValue } from 'react-native-reanimated';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Section } from './Section';

export function Pager() {
  const { width } = useWindowDimensions();
  const { theme } = useTheme();
  const scrollX = useSharedValue(0);
  const onScroll = useAnimatedScrollHandler(({ contentOffset }) => scrollX.set(contentOffset.x));
  return (
    <Section title="SliderIndicator">
      <View style={styles.fullWidth}>
        <SliderIndicator
          data={['Buy', 'Save', 'Send']}
          scrollX={scrollX}
          onScroll={onScroll}
          renderItem={({ item }) => (
            <View style={[styles.page, { width, backgroundColor: theme.bg.primaryLightest }]}>
              <TextView fontSize="DisplayM" fontType="Bold">
                {item}
              </TextView>
            </View>
          )}
        />
      </View>
    </Section>
  );
}

export function SimplePage() {
  return (
    <Section title="Layout">
      <SafeAreaProvider style={styles.phone}>
        <Layout>
          <Layout.Body style={styles.middle}>
            <Layout.Image name="IllustrationError" />
            <Layout.Title text="Something went wrong" />
            <Layout.Description text="Try again in a few minutes. Your money is safe." />
          </Layout.Body>
          <Layout.Footer style={styles.footer}>
            <Layout.Button text="Try again" />
            <Layout.Button text="Go home" buttonType="TERTIARY" />
          </Layout.Footer>
        </Layout>
      </SafeAreaProvider>
    </Section>
  );
}

export function Loaders() {
  return (
    <Section title="Loader">
      <View style={styles.stage}>
        <Loader />
      </View>
      <View style={styles.stage}>
        <TextView>Content below</TextView>
        <Loader width={60} height={60} backgroundColor="transparent" />
      </View>
    </Section>
  );
}

const styles = StyleSheet.create({
  /**
   * Extends the pager over the page's margins. Its dots work only if each of its pages is as wide as the
   * window.
   */
  fullWidth: { marginHorizontal: -Spacing.space24H },
  page: { height: 160, justifyContent: 'center' },
  phone: { height: 560 },
  footer: { paddingVertical: 16, gap: 8 },
  middle: { flex: 1, justifyContent: 'center', gap: 12 },
  stage: { height: 140 },
});
