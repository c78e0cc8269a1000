import { NorvelaButton, TextView } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { setToAmount } from '@/api/actions/payActions';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { AmountEntry } from '@/components/amount/AmountEntry';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { findLimit } from '@/money/limits/limitsModel';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import type { RootState } from '@/store/rootReducer';
import { useAppDispatch } from '@/store/useAppDispatch';
import { isWithinLimits, NO_LIMIT } from '../payModel';

/** Screen to enter the amount, if the merchant's code has none. */
export default function PayFromAmount() {
  const { t } = useTranslation();
  useScreenTitle(t('qr_payments_complete_amount_title'));
  const dispatch = useAppDispatch();
  const { fiat } = useMoneyFormat();
  const { bill } = useRouteParams('PayFromAmount');
  const { currency } = bill;
  const { state, retry } = useResources(resources.limits);
  const limits = useSelector((root: RootState) => findLimit(root.limits.data, 'coelsa', 'PAY')?.limits);
  const [amount, setAmount] = useState('0');

  const isEmpty = Number(amount) === 0;
  const isAllowed = isWithinLimits(amount, limits);
  const formatLimit = (limit: number | undefined, noLimitText: string) =>
    limit === undefined || limit === NO_LIMIT ? noLimitText : fiat({ value: limit, currency });

  const handleContinue = () => {
    dispatch(setToAmount(Number(amount)));
    navigationService.navigate('PayConfirm', { bill: { ...bill, amount: Number(amount) } });
  };

  if (state !== 'success') return <LoadingOrError state={state} retry={retry} />;
  return (
    <Page>
      <AmountEntry
        cryptoTicker={currency}
        defaultIsFiatMode={false}
        conversionVisible={false}
        toggleVisible={false}
        onValueChange={(_numbers, { crypto = '0' }) => setAmount(crypto)}
      >
        {isEmpty || isAllowed ? (
          <TextView fontSize="BodyM" textColor="neutralLight">
            {t('qr_payments_complete_amount_description', { currency })}
          </TextView>
        ) : (
          <TextView fontSize="BodyM" textColor="error" nativeProps={{ role: 'alert' }}>
            {limits
              ? t('qr_payments_complete_amount_error_amount', {
                  minAmount: formatLimit(limits.min_amount, fiat({ value: 0, currency })),
                  maxAmount: formatLimit(limits.max_amount, '∞'),
                })
              : t('send_super_input_search_unhandled_gateway_error')}
          </TextView>
        )}
      </AmountEntry>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('qr_payments_complete_amount_button')}
        testID="btn-pay-from-amount-continue"
        disabled={isEmpty || !isAllowed}
        onPress={handleContinue}
      />
    </Page>
  );
}
