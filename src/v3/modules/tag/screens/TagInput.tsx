import { toDecimal } from '@zelto/core-library';
import { Card, NorvelaButton, Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { setAmount, setReason } from '@/api/actions/tagActions';
import { CurrencyTypes } from '@/app/shared/currencyKinds';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { AmountEntry } from '@/components/amount/AmountEntry';
import type { CryptoInputHandle } from '@/components/amount/CryptoInput';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { cleanName } from '@/lib/core/strings';
import { getContactName } from '@/money/accounts/useHandleOwner';
import { useCurrencies } from '@/money/currencies/useCurrencies';
import { findLimit } from '@/money/limits/limitsModel';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import type { RootState } from '@/store/rootReducer';
import { useAppDispatch } from '@/store/useAppDispatch';
import { ReasonModal } from '../components/ReasonModal';
import { findTagTransferProblem } from '../tagModel';
import { useTagAmounts } from '../useTagAmounts';

/** Screen for the amount of a transfer to a payment handle, with an optional message. */
export default function TagInput() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const { format } = useMoneyFormat();
  const styles = useThemeAwareObject(createStyles);
  const { getCurrencyInfo } = useCurrencies();
  const { receiver, currency } = useRouteParams('TagInput');
  const limits = useSelector((state: RootState) => state.limits.data);
  const {
    state,
    retry,
    reason,
    selectedCurrency,
    selectedCurrencyAmount: balance,
    isLocalCurrencySelected,
  } = useTagAmounts(currency);
  const amountInput = useRef<CryptoInputHandle>(null);
  const [amount, setTypedAmount] = useState('0');
  const [message, setMessage] = useState('');
  const [isMessageSheetOpen, setMessageSheetOpen] = useState(false);
  useNavigationHeaderTitle('zelto_tag_send_to');
  const limitsLoadState = useResources(resources.limits);

  const handleContinue = () => {
    dispatch(setReason(message));
    dispatch(setAmount(Number(amount)));
    navigationService.navigate('TagConfirm', { receiver, currency, amount, reason: message });
  };

  if (state !== 'success') return <LoadingOrError state={state} retry={retry} reason={reason} />;
  if (limitsLoadState.state !== 'success') return <LoadingOrError {...limitsLoadState} />;
  const rate = selectedCurrency?.rateFiat;
  const problem = findTagTransferProblem({
    amount,
    balance,
    limits: findLimit(limits, 'balance', 'SEND')?.limits,
    rate: rate?.sell_rate,
  });
  return (
    <Page>
      <TextView fontSize="HeadlineL" fontType="Bold" nativeProps={{ numberOfLines: 2 }}>
        {cleanName(getContactName(receiver))}
      </TextView>
      <AmountEntry
        entry={amountInput}
        cryptoTicker={currency}
        defaultIsFiatMode={getCurrencyInfo(currency)?.type === CurrencyTypes.FIAT}
        conversionRate={rate?.buy_rate}
        conversionVisible={!isLocalCurrencySelected}
        toggleVisible={false}
        onValueChange={(_numbers, { crypto = '0' }) => setTypedAmount(crypto)}
      >
        <NorvelaButton
          buttonType="TEXT_LINK"
          buttonSize="MEDIUM"
          testID="btn-tag-input-press-send-all"
          text={`${t('zelto_tag_input_send_all')} (${format({ value: balance, currency })})`}
          onPress={() => amountInput.current?.fillCrypto(balance)}
        />
        {problem && (
          <TextView fontSize="BodyM" textColor="error" nativeProps={{ role: 'alert' }}>
            {t(problem.errorKey, {
              crypto: currency,
              amount: problem.bound && format({ value: problem.bound, currency }),
            })}
          </TextView>
        )}
        <Card testID="tag-reason" onPress={() => setMessageSheetOpen(true)} style={styles.reason}>
          <TextView fontSize="BodyM" textColor={message ? 'neutralDark' : 'neutralLight'} textAlign="Left">
            {message || t('zelto_tag_input_reason_placeholder')}
          </TextView>
        </Card>
      </AmountEntry>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('zelto_tag_input_button')}
        testID="btn-tag-input"
        disabled={!toDecimal(amount).gt(0) || problem !== undefined}
        onPress={handleContinue}
      />
      <ReasonModal
        isVisible={isMessageSheetOpen}
        toggleModal={() => setMessageSheetOpen(false)}
        reason={message}
        setReason={setMessage}
      />
    </Page>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    reason: {
      width: '100%',
      paddingVertical: Spacing.space12V,
      backgroundColor: theme.bg.neutralLightest,
    },
  });
