import { BottomSheet, Loader, NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';
import { getRouteKeyBelowLock, navigationService, useRouteParams } from '@/app/shared/navigation';
import { PriceAlertBoard } from '@/assets/drawings/landings';
import { OptionsSheet } from '@/components/inputs/OptionsSheet';
import { Page } from '@/components/Page';
import { RequireCurrency } from '@/components/RequireCurrency';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import {
  type AlertCondition,
  type NamedChoice,
  type PriceAlertScreenData,
  useChangeAlerts,
  useGetCreateAlertsData,
} from '@/money/prices/priceAlerts';
import { usePricesLoad } from '@/money/prices/usePrice';
import { accountCurrencySelector } from '@/store/selectors';
import { isPercentageCondition, resolveRecurrence } from '../alertForm';
import { AlertAmountCard } from '../components/AlertAmountCard';
import { ChannelCard, ConditionCard, RecurrenceCard } from '../components/AlertCards';

/** Percentage alerts always refer to the price in dollars. */
const VARIATION_CURRENCY = 'USD';

/** Screen to create an alert for a price or for a percentage change. */
export default function CreateAlert() {
  const currency = useRouteParams('CreateAlert')?.currency;
  return (
    <RequireCurrency currency={currency}>
      {(ticker) => <NewAlert key={ticker} currency={ticker} />}
    </RequireCurrency>
  );
}

function NewAlert({ currency }: { currency: string }) {
  const { t } = useTranslation();
  usePricesLoad();
  const { data, isPending } = useGetCreateAlertsData();
  useNavigationHeaderTitle(t('price_alert_create_alert_title_currency', { currency }));
  useEffect(() => {
    logEvent(viewEvent('view_price_alert_create', { crypto_currency: currency }));
  }, [currency]);
  return (
    <Page hasNoMargins>
      {isPending && <Loader />}
      {!isPending && data && <Form currency={currency} choices={data} />}
      {!isPending && !data && <CreateAlertError />}
    </Page>
  );
}

type Sheet = 'condition' | 'currency' | 'price';

function Form({ currency, choices }: { currency: string; choices: PriceAlertScreenData }) {
  const { t } = useTranslation();
  const accountCurrency = useSelector(accountCurrencySelector) ?? VARIATION_CURRENCY;
  const { createNewAlert, isChanging } = useChangeAlerts();
  const [condition, setCondition] = useState<AlertCondition>();
  const [amount, setAmount] = useState('');
  const [selectedReference, setReference] = useState<string>();
  const [selected, setRecurrence] = useState<NamedChoice>();
  const [hasMail, setMail] = useState(false);
  const [sheet, setSheet] = useState<Sheet>();

  // The account's currency isn't copied into the state, because the account may load after the screen has
  // opened.
  const reference = selectedReference ?? accountCurrency;
  // The first condition can't repeat. Until one is selected, the recurrences of the second are offered.
  const recurrences = (condition ?? choices.conditions[1])?.recurrences ?? [];
  const recurrence = resolveRecurrence(selected, recurrences);

  const selectCondition = (newCondition: AlertCondition) => {
    setCondition(newCondition);
    // Keeps the current recurrence, even if it was selected automatically because it was the only one.
    if (recurrence) setRecurrence(recurrence);
    setAmount('');
    if (isPercentageCondition(newCondition)) setReference(VARIATION_CURRENCY);
  };

  const create = async () => {
    if (!condition || !recurrence) return;
    const channels = hasMail ? ['push', 'mail'] : ['push'];
    const isPercentage = isPercentageCondition(condition);
    logEvent(
      actionEvent('select_price_alert_create', {
        crypto_currency: currency,
        condition: condition.name,
        price: { PriceAmount: isPercentage ? null : amount },
        pct_variaton: { PercentajeAmount: isPercentage ? amount : null },
        repetition: recurrence.name,
        notification_method: channels,
      }),
    );
    const screen = getRouteKeyBelowLock();
    const outcome = await createNewAlert({
      alert_currency: currency,
      reference_currency: reference,
      recurrence: recurrence.name,
      condition: condition.name,
      amount,
      channels,
    });
    // If creating the alert failed, the form stays open with everything that was entered.
    const hasLeftScreen = getRouteKeyBelowLock() !== screen;
    if (outcome !== 'done' || hasLeftScreen) return;
    navigationService.reset([
      { name: 'BottomTabNavigator' },
      { name: 'CryptoDetail', params: { currency } },
      { name: 'PriceAlerts', params: { currency } },
    ]);
  };

  return (
    <>
      <ScrollView contentContainerStyle={styles.form} keyboardShouldPersistTaps="handled">
        <ConditionCard condition={condition} onPress={() => setSheet('condition')} />
        <AlertAmountCard
          amount={amount}
          setAmount={setAmount}
          condition={condition}
          currency={currency}
          reference={reference}
          onPressReference={() => setSheet('currency')}
          onPressPriceInfo={() => setSheet('price')}
        />
        <RecurrenceCard choices={recurrences} selected={recurrence} setRecurrence={setRecurrence} />
        <ChannelCard channels={choices.notification_channels} hasMail={hasMail} setMail={setMail} />
        <NorvelaButton
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('price_alert_create_alert_button_text')}
          disabled={!amount || !condition || !recurrence}
          loading={isChanging}
          onPress={create}
        />
      </ScrollView>
      <OptionsSheet
        title={t('price_alert_conditions_card_title')}
        isOpen={sheet === 'condition'}
        items={choices.conditions.map(({ name, value }) => ({ value: name, label: t(value), enabled: true }))}
        value={condition?.name ?? ''}
        onSelect={(name) => {
          setSheet(undefined);
          const newCondition = choices.conditions.find((entry) => entry.name === name);
          if (newCondition && newCondition !== condition) selectCondition(newCondition);
        }}
      />
      <OptionsSheet
        title={t('price_alert_selector_currency_title')}
        isOpen={sheet === 'currency'}
        items={choices.reference_currencies.map((entry) => ({
          value: entry.currency,
          label: entry.currency,
          enabled: true,
        }))}
        value={reference}
        onSelect={(ticker) => {
          setSheet(undefined);
          if (ticker) setReference(ticker);
        }}
      />
      <BottomSheet
        show={sheet === 'price'}
        onClose={() => setSheet(undefined)}
        accessibilityLabel={t('price_alert_input_card_cotization_text')}
      >
        <TextView fontSize="BodyM" style={styles.info}>
          {t('price_alert_cotization_info_text')}
        </TextView>
      </BottomSheet>
    </>
  );
}

function CreateAlertError() {
  const { t } = useTranslation();
  return (
    <View style={styles.error}>
      <PriceAlertBoard width={300} height={300} />
      <TextView fontSize="HeadlineL" fontType="Bold" nativeProps={{ role: 'alert' }}>
        {t('create_alert_title_error')}
      </TextView>
      <TextView fontSize="BodyM" textColor="neutralLight">
        {t('create_alert_subtitle_error')}
      </TextView>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('understood')}
        onPress={() => navigationService.goBack()}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: Spacing.space12V, paddingHorizontal: Spacing.space20H, paddingVertical: Spacing.space12V },
  info: { paddingBottom: Spacing.space24V },
  error: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: Spacing.space20H },
});
