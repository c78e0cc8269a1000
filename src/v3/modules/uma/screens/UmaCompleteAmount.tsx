import {
  Card,
  NorvelaButton,
  NorvelaDropDown,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { InputAmount } from '@/components/amount/InputAmount';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { CurrencySheet } from '@/components/currencies/CurrencySheet';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { SectionTitle } from '@/components/SectionTitle';
import { SingleLineText } from '@/components/SingleLineText';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { findCountry } from '@/lib/core/countries';
import { cleanName } from '@/lib/core/strings';
import { useCurrencies } from '@/money/currencies/useCurrencies';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { openURL } from '@/platform/openURL';
import { settings } from '@/settings';
import { accountCountrySelector } from '@/store/selectors';
import { BalanceSheet } from '../components/BalanceSheet';
import { useUmaAmount } from '../useUmaAmount';

const MAX_AMOUNT_LENGTH = 24;

/** Screen for the amount and currency of a UMA payment, and for the balance from which it is made. */
export default function UmaCompleteAmount() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const { format } = useMoneyFormat();
  const { getCurrencyInfo } = useCurrencies();
  const [openSheet, setOpenSheet] = useState<'send' | 'receive'>();
  const payment = useUmaAmount();
  const { pay, receiveCurrency, sendCurrency, validation, estimate } = payment;
  useNavigationHeaderTitle('uma_complete_amount_title');

  const closeSheet = () => setOpenSheet(undefined);

  if (!pay) return <LoadingOrError {...payment.payLoadState} />;
  if (payment.loadState.state !== 'success') return <LoadingOrError {...payment.loadState} />;
  const cost = `≈ ${format({ value: estimate, currency: sendCurrency })}`;
  return (
    <Page>
      <ScrollView
        contentContainerStyle={styles.content}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
      >
        <SingleLineText fontSize="HeadlineL" fontType="Bold" textAlign="Left">
          {cleanName(pay.handle)}
        </SingleLineText>
        <Card disabledOnPress style={styles.amount}>
          <InputAmount
            currency={receiveCurrency}
            value={payment.amount}
            onChangeText={payment.setAmount}
            maxLength={MAX_AMOUNT_LENGTH}
            placeholder="0"
            testID="input-uma-amount"
            aria-label={t('amount')}
            style={[styles.input, validation.type === 'Error' && styles.wrong]}
          />
          <CurrencyButton
            size="Large"
            currency={receiveCurrency}
            label={t('uma_complete_amount_modal_receive_currency_title')}
            onPress={() => setOpenSheet('receive')}
          />
        </Card>
        {validation.type === 'Error' && (
          <View style={styles.problem}>
            <NorvelaSvg name="Error" width={16} height={16} color={{ fill: theme.textColor.error }} />
            <TextView
              fontSize="BodyM"
              textColor="error"
              textAlign="Left"
              style={styles.shrinks}
              nativeProps={{ role: 'alert' }}
            >
              {t(validation.errorKey, {
                // A text names only one of the two, and `bound` belongs to that text.
                minAmount: format({ value: validation.bound, currency: receiveCurrency }),
                maxAmount: format({ value: validation.bound, currency: receiveCurrency }),
                currency: receiveCurrency,
              })}
            </TextView>
          </View>
        )}
        <SectionTitle>{t('uma_complete_amount_subtitle')}</SectionTitle>
        <Row title={t('uma_complete_amount_currency_from')}>
          <CurrencyButton
            size="Small"
            currency={sendCurrency}
            label={t('uma_complete_amount_modal_send_currency_subtitle')}
            onPress={() => setOpenSheet('send')}
          />
        </Row>
        <Row title={t('uma_complete_amount_currency_from_balance')}>
          <SingleLineText fontSize="BodyM" fontType="Bold" textAlign="Right">
            {format({ value: payment.balance, currency: sendCurrency })}
          </SingleLineText>
        </Row>
        <Row title={t('uma_complete_amount_currency_from_amount')}>
          <SingleLineText fontSize="BodyM" fontType="Bold" textAlign="Right">
            {cost}
          </SingleLineText>
        </Row>
        <PrivacyNotice />
        <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
          {t('uma_complete_amount_leyend')}
        </TextView>
      </ScrollView>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('uma_complete_amount_button')}
        testID="btn-uma-complete-amount-continue"
        disabled={validation.type !== 'Success'}
        loading={payment.isQuoting}
        onPress={payment.proceed}
      />
      <BalanceSheet
        isVisible={openSheet === 'send'}
        selected={sendCurrency}
        onClose={closeSheet}
        onSelect={(ticker) => {
          payment.setSendCurrency(ticker);
          closeSheet();
        }}
      />
      <CurrencySheet
        isVisible={openSheet === 'receive'}
        title={t('uma_complete_amount_modal_receive_currency_title')}
        subtitle={t('uma_complete_amount_modal_receive_currency_subtitle')}
        currencies={pay.currencies.map(({ code }) => getCurrencyInfo(code) ?? { ticker: code, name: code })}
        selected={receiveCurrency}
        onClose={closeSheet}
        onSelect={(ticker) => {
          payment.setReceiveCurrency(ticker);
          closeSheet();
        }}
      />
    </Page>
  );
}

interface CurrencyButtonProps {
  size: 'Small' | 'Large';
  currency: string;
  label: string;
  onPress: () => void;
}

const CurrencyButton = ({ size, currency, label, onPress }: CurrencyButtonProps) => (
  <NorvelaDropDown
    size={size}
    type="Default"
    title={currency}
    icon={(side) => <CachedCoinImage currency={currency} width={side} height={side} />}
    testID="btn-open-modal-convert"
    aria-label={`${label} ${currency}`}
    onPress={onPress}
  />
);

function Row({ title, children }: { title: string; children: ReactNode }) {
  const styles = useThemeAwareObject(createStyles);
  return (
    <View style={styles.row}>
      <TextView fontSize="BodyM" textAlign="Left" style={styles.shrinks}>
        {title}
      </TextView>
      <View style={styles.value}>{children}</View>
    </View>
  );
}

function PrivacyNotice() {
  const { t } = useTranslation();
  const country = useSelector(accountCountrySelector);
  const url = `${settings.pages.legal}${findCountry(country)?.pages.umaPrivacy ?? ''}`;
  return (
    <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
      {t('uma_complete_amount_leyend_privacy_policy_text_1')}{' '}
      <TextView
        fontSize="BodyS"
        fontType="Bold"
        textColor="primary"
        nativeProps={{ role: 'link', onPress: () => openURL(url).catch(() => undefined) }}
      >
        {t('uma_complete_amount_leyend_privacy_policy_link')}
      </TextView>{' '}
      {t('uma_complete_amount_leyend_privacy_policy_text_2')}
    </TextView>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    content: { gap: Spacing.space12V, paddingVertical: Spacing.space16V },
    amount: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: Spacing.space12H,
      backgroundColor: theme.bg.neutralLightest,
    },
    input: { flex: 1, minWidth: 0, fontSize: 24, color: theme.textColor.neutralDark },
    wrong: { color: theme.textColor.error },
    problem: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H },
    row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space16H, minHeight: 32 },
    value: { maxWidth: '60%' },
    shrinks: { flex: 1 },
  });
