import { Card, NorvelaDropDown, NorvelaTag, Switch, TextView } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { AlertCondition, NamedChoice } from '@/money/prices/priceAlerts';

export function TitledCard({ title, children }: { title: string; children: ReactNode }) {
  return (
    <Card disabledOnPress style={cards.card}>
      <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left" isHeading>
        {title}
      </TextView>
      {children}
    </Card>
  );
}

export function ConditionCard({ condition, onPress }: { condition?: AlertCondition; onPress: () => void }) {
  const { t } = useTranslation();
  return (
    <TitledCard title={t('price_alert_conditions_card_title')}>
      <NorvelaDropDown
        type="Label"
        size="Large"
        position="Center"
        testID="alert-condition"
        title={t(condition?.value ?? 'price_alert_conditions_select')}
        onPress={onPress}
      />
    </TitledCard>
  );
}

interface RecurrenceCardProps {
  choices: readonly NamedChoice[];
  selected: NamedChoice | undefined;
  setRecurrence: (choice: NamedChoice) => void;
}

/** Card to choose whether the alert repeats. */
export function RecurrenceCard({ choices, selected, setRecurrence }: RecurrenceCardProps) {
  const { t } = useTranslation();
  return (
    <TitledCard title={t('price_alert_recurrence_card_title')}>
      <View style={cards.tags}>
        {choices.map((choice) => (
          <NorvelaTag
            key={choice.name}
            type="Default"
            text={t(choice.value)}
            status={choice.value === selected?.value}
            onPress={() => setRecurrence(choice)}
          />
        ))}
      </View>
    </TitledCard>
  );
}

interface ChannelCardProps {
  channels: readonly NamedChoice[];
  hasMail: boolean;
  setMail: (isEnabled: boolean) => void;
}

/** Card to choose how the customer is notified. Push notifications can't be turned off. */
export function ChannelCard({ channels, hasMail, setMail }: ChannelCardProps) {
  const { t } = useTranslation();
  return (
    <TitledCard title={t('price_alert_channel_card_title')}>
      {channels.map(({ name, value }) => {
        const isPush = name === 'push';
        return (
          <View key={name} style={cards.channel}>
            <TextView fontSize="BodyM" textAlign="Left" style={cards.text}>
              {t(value)}
            </TextView>
            <Switch
              aria-label={t(value)}
              activeDisabled={isPush}
              defaultValue={isPush || hasMail}
              onValueChange={isPush ? undefined : setMail}
            />
          </View>
        );
      })}
    </TitledCard>
  );
}

const cards = StyleSheet.create({
  card: { gap: 12, padding: 16 },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  channel: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 44 },
  text: { flex: 1 },
});
