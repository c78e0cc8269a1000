import {
  Accordion,
  Alert,
  BalancesModule,
  BottomSheet,
  ButtonSizeEnum,
  ButtonTypeEnum,
  Card,
  CardType,
  CheckBox,
  Container,
  DashboardAnimated,
  DotIndicator,
  EnumCheckBox,
  FontSize,
  FontType,
  getAnimations,
  Input,
  InputPassword,
  Lottie,
  NorvelaBottomSheet,
  NorvelaButton,
  NorvelaDropDown,
  NorvelaDropDownSize,
  NorvelaModal,
  type NorvelaModalProps,
  NorvelaSegmentedButton,
  NorvelaSkeleton,
  NorvelaSvg,
  type NorvelaSvgName,
  NorvelaTag,
  NorvelaTagTypes,
  NorvelaTouchableAnimated,
  TextView,
  type Theme,
  ThemeProvider,
  useTheme,
  useThemeAwareObject,
  whiteText,
} from '@zelto/norvela';
import { type ReactNode, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
// biome-ignore lint/style/noRestrictedImports: the page shows every icon there is, and only the set itself lists them
import { icons } from '../src/icons/icons';
// biome-ignore lint/style/noRestrictedImports: as above
import { illustrationNames } from '../src/icons/illustrationNames';
import { GallerySecond } from './GallerySecond';

const names = <Name extends string>(record: Record<Name, unknown>) => Object.keys(record) as Name[];

const iconNamed = (name: NorvelaSvgName) => (size: number, fill: string) => (
  <NorvelaSvg name={name} width={size} height={size} color={{ fill }} />
);

function Section({ title, children }: { title: string; children: ReactNode }) {
  const styles = useThemeAwareObject(createStyles);
  return (
    <View style={styles.section} nativeID={title}>
      <TextView fontSize="HeadelineM" fontType="Bold" textAlign="Left" nativeProps={{ role: 'heading' }}>
        {title}
      </TextView>
      {children}
    </View>
  );
}

function Texts() {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  return (
    <Section title="TextView">
      {names(FontSize).map((size) => (
        <TextView key={size} fontSize={size} textAlign="Left">
          {size} 1.234.567,89
        </TextView>
      ))}
      {names(FontType).map((type) => (
        <TextView key={type} fontType={type} textAlign="Left">
          {type} Añadir cotização
        </TextView>
      ))}
      {names(theme.textColor).map((color) => (
        <View key={color} style={styles.row}>
          <View style={[styles.swatch, { backgroundColor: theme.textColor[color] }]} />
          <TextView fontSize="BodyM">{color}</TextView>
        </View>
      ))}
    </Section>
  );
}

function Buttons() {
  const styles = useThemeAwareObject(createStyles);
  return (
    <Section title="NorvelaButton">
      {names(ButtonTypeEnum).map((type) => (
        <View key={type} style={styles.stack}>
          <NorvelaButton buttonType={type} text={type} showIcon icon={iconNamed('Send')} />
          <NorvelaButton buttonType={type} text={type} disabled />
        </View>
      ))}
      <NorvelaButton buttonType="PRIMARY" text="Continuar con la verificación de tu identidad" />
      {names(ButtonSizeEnum).map((size) => (
        <View key={size} style={styles.stack}>
          <NorvelaButton buttonType="PRIMARY" buttonSize={size} text={size} />
          <NorvelaButton buttonType="PRIMARY" buttonSize={size} text={size} loading />
          <NorvelaButton buttonType="SECONDARY" buttonSize={size} text={size} loading />
          <View style={styles.row}>
            <NorvelaButton
              buttonType="PRIMARY"
              buttonSize={size}
              iconOnly
              icon={iconNamed('Swap')}
              aria-label="Swap"
            />
            <NorvelaButton
              buttonType="SECONDARY"
              buttonSize={size}
              iconOnly
              icon={iconNamed('Swap')}
              aria-label="Swap"
            />
          </View>
        </View>
      ))}
    </Section>
  );
}

function Surfaces() {
  const { themeType } = useTheme();
  return (
    <Section title="Card">
      <Card onPress={() => undefined}>
        <TextView textAlign="Left">A card to press</TextView>
      </Card>
      <Card cardType="Loud">
        <TextView textAlign="Left" textColor={whiteText(themeType)}>
          A loud card
        </TextView>
      </Card>
      <Accordion title="Plain accordion">
        <TextView fontSize="BodyM" textAlign="Left">
          Content that was hidden
        </TextView>
      </Accordion>
      <Accordion title="Card with its status" type="Card" isIcon status="Congrats">
        <TextView fontSize="BodyM" textAlign="Left">
          Content that was hidden
        </TextView>
      </Accordion>
      <Accordion title="Disabled accordion" disabled />
    </Section>
  );
}

function Alerts() {
  return (
    <Section title="Alert">
      {names(CardType).map((type) => (
        <Alert
          key={type}
          alertType={type}
          titleText={`${type}: your account is being checked`}
          subtitle="It takes a few minutes. We let you know as soon as it is done."
          numberOfLinesForTitle={2}
          showAction
          actionName="See more"
          showButton
          buttonName="Verify"
          widthAlert="100%"
        />
      ))}
      <Alert titleText="One line" showAction actionName="Open" widthAlert="100%" />
      <Alert titleText="Nothing to close" hideClose widthAlert="100%" />
    </Section>
  );
}

function Balance() {
  return (
    <Section title="BalancesModule">
      <BalancesModule
        title="Available balance"
        balance="1.234.567.890,12345678 USDC"
        balanceFiat="≈ ARS 1.518.518.504,70"
        actions={[
          { title: 'Add', icon: iconNamed('Add') },
          { title: 'Send', icon: iconNamed('Send') },
          { title: 'Swap', icon: iconNamed('Swap') },
          { title: 'Card', icon: iconNamed('Card') },
        ]}
      />
      <DashboardAnimated>
        <TextView fontSize="BodyM" textAlign="Left">
          A block that enters by itself
        </TextView>
      </DashboardAnimated>
      <DotIndicator data={[1, 2, 3]} />
      <NorvelaSkeleton>
        <View style={{ height: 64, borderRadius: 18 }} />
        <View style={{ width: 180, height: 14, marginTop: 12, borderRadius: 7 }} />
      </NorvelaSkeleton>
    </Section>
  );
}

const segments = ['One', 'Two', 'Three'].map((title, index) => ({ title, onFocus: index === 0 }));
const sides = ['Buy', 'Sell'].map((title, index) => ({ title, onFocus: index === 0 }));

function Choices() {
  const styles = useThemeAwareObject(createStyles);
  return (
    <Section title="Choices">
      {names(EnumCheckBox).map((type) => (
        <View key={type} style={styles.row}>
          <CheckBox type={type} aria-label="off" />
          <CheckBox type={type} defaultValue aria-label="on" />
          <CheckBox type={type} disabled aria-label="disabled" />
          <CheckBox type={type} disabled defaultValue aria-label="disabled and on" />
        </View>
      ))}
      {names(NorvelaTagTypes).map((type) => (
        <View key={type} style={styles.row}>
          <NorvelaTag type={type} text={type} />
          <NorvelaTag type={type} text="Chosen" status icon={iconNamed('Bank')} />
          <NorvelaTag type={type} text="Disabled" disabled />
        </View>
      ))}
      <NorvelaSegmentedButton data={segments} aria-label="Primary" />
      <NorvelaSegmentedButton data={segments} size="Small" aria-label="Small" />
      <NorvelaSegmentedButton data={sides} type="Trade" aria-label="Trade" />
      {names(NorvelaDropDownSize).map((size) => (
        <View key={size} style={styles.row}>
          <NorvelaDropDown size={size} type="Default" title="USDC" icon={iconNamed('MonetizationOn')} />
          <NorvelaDropDown size={size} title="Open" isActive />
          <NorvelaDropDown size={size} title="Disabled" isDisabled />
        </View>
      ))}
      <NorvelaTouchableAnimated aria-label="Help" style={styles.natural}>
        {iconNamed('Help')(24, 'gray')}
      </NorvelaTouchableAnimated>
    </Section>
  );
}

function Fields() {
  const [text, setText] = useState('satoshi@zelto.com');
  const value = { value: text };
  return (
    <Section title="Input">
      <Input label="Default" textInputProps={value} onChangeText={setText} />
      <Input
        label="Placeholder"
        textInputProps={{ placeholder: 'name@mail.com' }}
        icon="QR"
        onPressIcon={() => undefined}
      />
      <Input label="Success" inputState={{ type: 'Success' }} textInputProps={value} onChangeText={setText} />
      <Input
        label="Error"
        inputState={{ type: 'Error', text: 'This address does not exist' }}
        textInputProps={value}
        onChangeText={setText}
      />
      <Input label="Disabled" disabled textInputProps={value} />
      <InputPassword label="Password" textInputProps={value} onChangeText={setText} />
    </Section>
  );
}

type Overlay = 'sheet' | 'tallSheet' | 'gestureSheet' | NonNullable<NorvelaModalProps['type']>;
const overlays: Overlay[] = ['sheet', 'tallSheet', 'gestureSheet', 'FeedBack', 'News', 'TextOnly'];

function Overlays() {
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
      <BottomSheet show={open === 'sheet'} onClose={close} accessibilityLabel="Short">
        {[1, 2, 3].map(row)}
      </BottomSheet>
      <BottomSheet show={open === 'tallSheet'} onClose={close} accessibilityLabel="Tall">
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

function Drawings() {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const fill = theme.textColor.neutralDarker;
  return (
    <>
      <Section title="Icons">
        <View style={styles.row}>
          {names(icons).map((name) => (
            <View key={name} style={styles.icon}>
              <NorvelaSvg name={name} color={{ fill }} />
              <TextView fontSize="BodyXS" nativeProps={{ numberOfLines: 1 }}>
                {name}
              </TextView>
            </View>
          ))}
        </View>
      </Section>
      <Section title="Illustrations">
        <View style={styles.row}>
          {illustrationNames.map((name) => (
            <View key={name} style={styles.illustration}>
              <NorvelaSvg name={name} width={140} height={140} />
              <TextView fontSize="BodyXS">{name}</TextView>
            </View>
          ))}
        </View>
      </Section>
      <Section title="Animations">
        <View style={styles.row}>
          {(['Loader', 'Loader3s', 'Loader5s', 'Pig', 'OnBoardingSckeletonDefi'] as const).map((name) => (
            <Lottie
              key={name}
              lottieProps={{
                source: getAnimations(name),
                autoPlay: true,
                loop: true,
                style: { width: 72, height: 72 },
              }}
            />
          ))}
        </View>
      </Section>
    </>
  );
}

function Page({ type }: { type: 'light' | 'dark' }) {
  const { setCurrentTheme } = useTheme();
  useEffect(() => setCurrentTheme?.(type), [type]);
  return (
    <Container>
      <ScrollView>
        <Texts />
        <Buttons />
        <Surfaces />
        <Alerts />
        <Balance />
        <Choices />
        <Fields />
        <Overlays />
        <GallerySecond />
        <Drawings />
      </ScrollView>
    </Container>
  );
}

/** Every control in every type, size and state. */
export function Gallery({ theme }: { theme: 'light' | 'dark' }) {
  return (
    <ThemeProvider>
      <Page type={theme} />
    </ThemeProvider>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    section: { paddingVertical: 16, gap: 12 },
    stack: { gap: 8 },
    row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
    natural: { alignSelf: 'flex-start' },
    swatch: {
      width: 24,
      height: 24,
      borderRadius: 12,
      borderWidth: 1,
      borderColor: theme.stroke.neutralLight,
    },
    icon: { width: 70, alignItems: 'center', gap: 4 },
    illustration: { width: 150, alignItems: 'center', gap: 4 },
  });
