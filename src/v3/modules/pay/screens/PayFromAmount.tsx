import { NorvelaButton, TextView } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useDispatch, useSelector } from 'react-redux';
import { getLimits } from '@/api/actions/limitsActions';
import { setToAmount } from '@/api/actions/payActions';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { AmountEntry } from '@/components/amount/AmountEntry';
import { Page } from '@/components/Page';
import { Unloaded } from '@/components/Unloaded';
import { findLimit } from '@/money/limits/limitsModel';
import { useMoney } from '@/money/useMoney';
import type { RootState } from '@/store/rootReducer';
import type { AppDispatch } from '@/store/store';
import { isWithin } from '../payModel';

/** How much a merchant gets whose code doesn't say it. */
export default function PayFromAmount() {
  const { t } = useTranslation();
  useScreenTitle(t('qr_payments_complete_amount_title'));
  const dispatch = useDispatch<AppDispatch>();
  const { format } = useMoney();
  const { bill } = useRouteParams('PayFromAmount');
  const { currency } = bill;
  const { data, error, fetching } = useSelector((state: RootState) => state.limits);
  const limits = findLimit(data, 'coelsa', 'PAY')?.limits;
  const [amount, setAmount] = useState('0');
  useEffect(() => {
    dispatch(getLimits());
  }, [dispatch]);

  if (error && data.length === 0 && !fetching) {
    return (
      <Page>
        <Unloaded onRetry={() => dispatch(getLimits())} />
      </Page>
    );
  }
  const isEmpty = Number(amount) === 0;
  const isAllowed = isWithin(amount, limits);
  const bound = (value: number | undefined, none: string) =>
    value === undefined || value === -1 ? none : format({ value, currency });
  return (
    <Page>
      <AmountEntry
        cryptoTicker={currency}
        defaultIsFiatMode={false}
        conversionVisible={false}
        toggleVisible={false}
        onValueChange={(_numbers, { crypto = '0' }) => setAmount(crypto)}
      >
        {isEmpty || isAllowed || !limits ? (
          <TextView fontSize="BodyM" textColor="neutralLight">
            {t('qr_payments_complete_amount_description', { currency })}
          </TextView>
        ) : (
          <TextView fontSize="BodyM" textColor="error" nativeProps={{ role: 'alert' }}>
            {t('qr_payments_complete_amount_error_amount', {
              minAmount: bound(limits.min_amount, format({ value: 0, currency })),
              maxAmount: bound(limits.max_amount, '∞'),
            })}
          </TextView>
        )}
      </AmountEntry>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('qr_payments_complete_amount_button')}
        testID="btn-pay-from-amount-continue"
        disabled={isEmpty || !isAllowed}
        onPress={() => {
          dispatch(setToAmount(Number(amount)));
          navigationService.navigate('PayConfirm', { bill: { ...bill, amount: Number(amount) } });
        }}
      />
    </Page>
  );
}
