import {
  Button,
  ButtonLink,
  Chip,
  EnumChipSize,
  EnumChipStates,
  EnumNorvelaBannerTypes,
  getImage,
  Layout,
  Loader,
  Message,
  Modal,
  NorvelaBanner,
  NorvelaButton,
  NorvelaEnumBannerSize,
  NorvelaSvg,
  OtpInput,
  SearchBar,
  SemanticButton,
  SliderIndicator,
  Spacing,
  Switch,
  TextView,
  Toast,
  Tooltip,
  useTheme,
} from '@zelto/norvela';
import { type ReactNode, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useAnimatedScrollHandler, useSharedValue } from 'react-native-reanimated';
import { SafeAreaProvider } from 'react-native-safe-area-context';
// biome-ignore lint/style/noRestrictedImports: only the control itself lists its types
import { ButtonType } from '../src/components/LegacyButtons/Button';
// biome-ignore lint/style/noRestrictedImports: as above
import { SemanticButtonType } from '../src/components/SemanticButton/semanticTypes';
// biome-ignore lint/style/noRestrictedImports: as above
import { Positions } from '../src/components/Tooltip/Bubble';

const names = <Name extends string>(record: Record<Name, unknown>) => Object.keys(record) as Name[];

const picture = getImage('Info');

function Section({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={styles.section} nativeID={title}>
      <TextView fontSize="HeadelineM" fontType="Bold" textAlign="Left" nativeProps={{ role: 'heading' }}>
        {title}
      </TextView>
      {children}
    </View>
  );
}

function Chips() {
  return (
    <Section title="Chip">
      <View style={styles.row}>
        {names(EnumChipStates).map((status) => (
          <Chip key={status} status={status} title={status} />
        ))}
      </View>
      <View style={styles.row}>
        {names(EnumChipStates).map((status) =>
          status === 'Zlt' || status === 'Accent' ? null : (
            <Chip key={status} status={status} title={status} icon />
          ),
        )}
        <Chip title="Refund" icon iconName="Refund" />
        <Chip title="Brasil" emoji="🇧🇷" />
      </View>
      <View style={styles.row}>
        {names(EnumChipSize).map((size) => (
          <Chip key={size} size={size} title={size} />
        ))}
      </View>
      <View style={styles.row}>
        {names(EnumChipStates).map((status) => (
          <Chip key={status} type="Corner" size="Small" status={status} title={status} />
        ))}
      </View>
      <View style={styles.row}>
        {(['Error', 'Warning', 'Success', 'Pending', 'Accent'] as const).map((status) => (
          <Chip key={status} type="Dot" status={status} title={status} />
        ))}
      </View>
    </Section>
  );
}

function Banners() {
  const rocket = ({ width, height }: { width: number; height: number }, fill: string) => (
    <NorvelaSvg name="RocketLaunch" width={width} height={height} color={{ fill }} />
  );
  return (
    <Section title="NorvelaBanner">
      {names(EnumNorvelaBannerTypes).map((type) => (
        <NorvelaBanner
          key={type}
          type={type}
          size="Small"
          title={`${type}: your savings earn every day`}
          content="From 1 dollar, without a fixed term"
          backgroundColor={['errorLighter', 'warningLight']}
          textColor="neutralDarker"
          icon={rocket}
          handleOnPress={() => undefined}
        />
      ))}
      {names(NorvelaEnumBannerSize).map((size) => (
        <NorvelaBanner
          key={size}
          type="WalletThree"
          size={size}
          title={`${size}: a banner whose title is longer than one line of the screen`}
          content="The second line"
          secondaryTitle="10 %"
          icon={rocket}
          handleOnPress={() => undefined}
        />
      ))}
    </Section>
  );
}

function LegacyButtons() {
  return (
    <Section title="Legacy buttons">
      {names(ButtonType).map((type) => (
        <View key={type} style={styles.stack}>
          <Button buttonType={type} text={type} iconLeft={picture} />
          <Button buttonType={type} text={`${type}, disabled`} disabled />
        </View>
      ))}
      <ButtonLink text="ButtonLink" />
      <ButtonLink text="ButtonLink, disabled" disabled />
    </Section>
  );
}

function SemanticButtons() {
  return (
    <Section title="SemanticButton">
      <View style={styles.row}>
        {names(SemanticButtonType).map((type) => (
          <SemanticButton key={type} semanticType={type} text={type} textProps={{ fontSize: 'BodyS' }} />
        ))}
        <SemanticButton text="Disabled" disabled />
        <SemanticButton semanticType="AttentionTertiary_Md" text="Disabled" disabled iconLeft={picture} />
      </View>
    </Section>
  );
}

function Messages() {
  return (
    <Section title="Message">
      {(['default', 'error', 'info', 'success', 'disabled'] as const).map((type) => (
        <Message
          key={type}
          messageType={type}
          icon={picture}
          text="We are checking your documents. It can take a day."
          textLink="See more"
          onPressCard={() => undefined}
        />
      ))}
    </Section>
  );
}

function Loaders() {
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

function Inputs() {
  const [code, setCode] = useState('123456');
  const [search, setSearch] = useState('Bitcoin');
  return (
    <Section title="OtpInput and SearchBar">
      {(['DEFAULT', 'ERROR', 'SUCCESS'] as const).map((state) => (
        <OtpInput
          key={state}
          state={state}
          value={code}
          onChangeText={setCode}
          accessibilityLabel={`Code, ${state}`}
        />
      ))}
      <OtpInput value="" onChangeText={setCode} accessibilityLabel="Code, empty" />
      <SearchBar isIcon inputProps={{ placeholder: 'Search', value: '' }} />
      <SearchBar
        isIcon
        inputProps={{ placeholder: 'Search', value: search, onChangeText: setSearch }}
        secondaryIcon={{ name: 'CloseCross', onPress: () => setSearch('') }}
      />
      <SearchBar disabled inputProps={{ placeholder: 'Disabled' }} />
    </Section>
  );
}

function Switches() {
  const states = {
    On: {},
    Off: { defaultValue: false },
    'On, disabled': { disabled: true },
    'Off, disabled': { defaultValue: false, disabled: true },
    'Locked on': { defaultValue: false, activeDisabled: true },
  };
  return (
    <Section title="Switch">
      {names(states).map((name) => (
        <View key={name} style={styles.spread}>
          <TextView fontSize="SubheadlineM">{name}</TextView>
          <Switch accessibilityLabel={name} {...states[name]} />
        </View>
      ))}
    </Section>
  );
}

function Tooltips() {
  return (
    <Section title="Tooltip">
      <View style={styles.tooltips}>
        {names(Positions).map((position) => (
          <View key={position} style={styles.tooltip}>
            <Tooltip
              icon={picture}
              positionBubble={position}
              textBubble={position}
              widthBubble={140}
              textPropsBubble={{ fontSize: 'BodyS' }}
            />
          </View>
        ))}
      </View>
    </Section>
  );
}

function Pager() {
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

function Page() {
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

function Overlays() {
  const { height } = useWindowDimensions();
  const [toast, setToast] = useState(false);
  const [modal, setModal] = useState<'closed' | 'open' | 'loading'>('closed');
  return (
    <Section title="Toast and Modal">
      <View style={{ height }}>
        <View style={styles.stack}>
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

/** Every control of the second half, in every type, size and state. */
export function GallerySecond() {
  return (
    <>
      <Chips />
      <Banners />
      <LegacyButtons />
      <SemanticButtons />
      <Messages />
      <Loaders />
      <Inputs />
      <Switches />
      <Tooltips />
      <Pager />
      <Page />
      <Overlays />
    </>
  );
}

const styles = StyleSheet.create({
  section: { paddingVertical: 16, gap: 12 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  stack: { gap: 8 },
  spread: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  stage: { height: 140 },
  tooltips: { paddingVertical: 40, gap: 64 },
  tooltip: { alignItems: 'center' },
  /** Out of the page's margins: the dots count in widths of the window. */
  fullWidth: { marginHorizontal: -Spacing.space24H },
  page: { height: 160, justifyContent: 'center' },
  phone: { height: 560 },
  footer: { paddingVertical: 16, gap: 8 },
  middle: { flex: 1, justifyContent: 'center', gap: 12 },
  dialog: { padding: 20, gap: 12 },
});
