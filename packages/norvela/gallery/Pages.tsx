import {
  BottomSheet,
  Layout,
  Modal,
  NorvelaBottomSheet,
  NorvelaButton,
  NorvelaModal,
  type NorvelaModalProps,
  SliderIndicator,
  Spacing,
  TextView,
  Toast,
  useTheme,
} from '@zelto/norvela';
import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useAnimatedScrollHandler, useSharedValue } from 'react-native-reanimated';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { layout, Section } from './Section';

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

type Overlay = 'sheet' | 'tallSheet' | 'gestureSheet' | NonNullable<NorvelaModalProps['type']>;
const overlays: Overlay[] = ['sheet', 'tallSheet', 'gestureSheet', 'FeedBack', 'News', 'TextOnly'];

export function Overlays() {
  const [open, setOpen] = useState<Overlay>();
  const close = () => setOpen(undefined);
  const row = (index: number) => (
    <TextView key={index} textAlign="Left" style={{ paddingVertical: 12 }}>
      Row {index}
    </TextView>
  );
  const dialog = {
    title: 'Your money is on its way',
    subtitle: 'It usually arrives within a few minutes.',
    iconProps: { iconName: 'IllustrationSuccess' },
    iconClose: true,
    buttonProps: { text: 'Done' },
    buttonSecondaryProps: { text: 'See the receipt' },
    onClose: close,
  } as const;
  return (
    <Section title="Overlays">
      {overlays.map((name) => (
        <NorvelaButton
          key={name}
          buttonType="SECONDARY"
          buttonSize="SMALL"
          text={name}
          onPress={() => setOpen(name)}
        />
      ))}
      <BottomSheet show={open === 'sheet'} onClose={close} title="Short">
        {[1, 2, 3].map(row)}
      </BottomSheet>
      <BottomSheet show={open === 'tallSheet'} onClose={close} title="Tall">
        {[...Array(30).keys()].map(row)}
      </BottomSheet>
      <NorvelaBottomSheet show={open === 'gestureSheet'} onClose={close} accessibilityLabel="Gestures">
        {[1, 2, 3].map(row)}
      </NorvelaBottomSheet>
      <NorvelaModal {...dialog} show={open === 'FeedBack'} />
      <NorvelaModal {...dialog} type="News" show={open === 'News'}>
        {row(1)}
      </NorvelaModal>
      <NorvelaModal {...dialog} type="TextOnly" show={open === 'TextOnly'} />
    </Section>
  );
}

export function ToastAndModal() {
  const { height } = useWindowDimensions();
  const [toast, setToast] = useState(false);
  const [modal, setModal] = useState<'closed' | 'open' | 'loading'>('closed');
  return (
    <Section title="Toast and Modal">
      <View style={{ height }}>
        <View style={layout.stack}>
          <NorvelaButton buttonType="PRIMARY" text="Show the toast" onPress={() => setToast(true)} />
          <NorvelaButton buttonType="SECONDARY" text="Open the modal" onPress={() => setModal('open')} />
          <NorvelaButton buttonType="SECONDARY" text="Open it loading" onPress={() => setModal('loading')} />
        </View>
        <Toast
          showToast={toast}
          textToast="The address is on your clipboard"
          showOnPressText
          onPressText="Undo"
          onClose={() => setToast(false)}
        />
        <Modal
          show={modal !== 'closed'}
          showLoading={modal === 'loading'}
          onClose={() => setModal('closed')}
          style={styles.dialog}
        >
          <TextView fontSize="HeadelineM" fontType="Bold">
            Close your account?
          </TextView>
          <TextView fontSize="BodyM">Withdraw your balance first. You can come back at any time.</TextView>
        </Modal>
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
  dialog: { padding: 20, gap: 12 },
});
