import {
  Accordion,
  Alert,
  BalancesModule,
  Card,
  CardType,
  Chip,
  DashboardAnimated,
  DotIndicator,
  EnumChipSize,
  EnumChipStates,
  EnumNorvelaBannerTypes,
  getImage,
  getWhiteTextColor,
  Message,
  NorvelaBanner,
  NorvelaEnumBannerSize,
  NorvelaSkeleton,
  NorvelaSvg,
  TextView,
  Tooltip,
  useTheme,
} from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { Positions } from '../../../packages/norvela/src/components/unused/Bubble';
import { iconNamed, layout, names, Section } from './Section';

const picture = getImage('Info');

export function Cards() {
  const { themeType } = useTheme();
  return (
    <Section title="Card">
      <Card onPress={() => undefined}>
        <TextView textAlign="Left">A card to press</TextView>
      </Card>
      <Card cardType="Loud">
        <TextView textAlign="Left" textColor={getWhiteTextColor(themeType)}>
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

export function Alerts() {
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

export function Balance() {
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

export function Messages() {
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

export function Banners() {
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

export function Chips() {
  return (
    <Section title="Chip">
      <View style={layout.row}>
        {names(EnumChipStates).map((status) => (
          <Chip key={status} status={status} title={status} />
        ))}
      </View>
      <View style={layout.row}>
        {names(EnumChipStates).map((status) =>
          status === 'Zlt' || status === 'Accent' ? null : (
            <Chip key={status} status={status} title={status} icon />
          ),
        )}
        <Chip title="Refund" icon iconName="Refund" />
        <Chip title="Brasil" emoji="🇧🇷" />
      </View>
      <View style={layout.row}>
        {names(EnumChipSize).map((size) => (
          <Chip key={size} size={size} title={size} />
        ))}
      </View>
      <View style={layout.row}>
        {names(EnumChipStates).map((status) => (
          <Chip key={status} type="Corner" size="Small" status={status} title={status} />
        ))}
      </View>
      <View style={layout.row}>
        {(['Error', 'Warning', 'Success', 'Pending', 'Accent'] as const).map((status) => (
          <Chip key={status} type="Dot" status={status} title={status} />
        ))}
      </View>
    </Section>
  );
}

export function Tooltips() {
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

const styles = StyleSheet.create({
  tooltips: { paddingVertical: 40, gap: 64 },
  tooltip: { alignItems: 'center' },
});
