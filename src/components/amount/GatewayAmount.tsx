import { Loader, NorvelaButton, TextView } from '@zelto/norvela';
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { calculateFee } from '@/money/fees';
import { useFees } from '@/money/gateways/useGateways';
import { findAmountProblem } from '@/money/limits/amountModel';
import { findLimit } from '@/money/limits/limitsModel';
import { useRemainingLimitsAlert } from '@/money/limits/useRemainingLimitsAlert';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import { useFeeFormat } from '@/money/useFeeFormat';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import type { RootState } from '@/store/rootReducer';
import { accountCurrencySelector } from '@/store/selectors';
import { LoadingOrError } from '../LoadingOrError';
import { RemainingLimitsAlert } from '../limits/RemainingLimitsAlert';
import { Page } from '../Page';
import { AmountEntry } from './AmountEntry';
import type { CryptoInputHandle } from './CryptoInput';

const TEXTS = {
  DEPOSIT: {
    minimumKey: 'the_min_amount_cash_in_method_is',
    maximumKey: 'the_max_amount_cash_in_method_is',
  },
  WITHDRAWAL: {
    minimumKey: 'the_min_amount_cash_out_method_is',
    maximumKey: 'the_max_amount_cash_out_method_is',
  },
} as const;

interface GatewayAmountProps {
  gateway: string;
  action: keyof typeof TEXTS;
  /** What the customer can withdraw. Adds a button that fills in all of it. */
  balance?: string;
  isBusy?: boolean;
  /** Receives the amount in plain digits. */
  onContinue: (amount: string) => void;
  testID: string;
}

/** Screen for the amount of a deposit or withdrawal. Checks the gateway's limits and shows the fee. */
export function GatewayAmount({ gateway, action, balance, isBusy, onContinue, testID }: GatewayAmountProps) {
  const { t } = useTranslation();
  const money = useMoneyFormat();
  const { formatFeeLine } = useFeeFormat(action);
  const currency = useSelector(accountCurrencySelector) ?? '';
  const limits = useSelector((state: RootState) => findLimit(state.limits.data, gateway, action)?.limits);
  const { state, retry } = useResources(resources.limits);
  const { value: fees, loadState } = useFees({ gateway, action });
  const { alertTypeData } = useRemainingLimitsAlert({ gateway, action });
  const entry = useRef<CryptoInputHandle>(null);
  const [amount, setAmount] = useState('0');

  if (!fees) return <LoadingOrError {...loadState} />;
  if (state !== 'success') return <LoadingOrError state={state} retry={retry} />;

  const percentage = Number(fees.fee);
  const fee = calculateFee(amount, percentage, currency).fee.toFixed();
  const formatMoney = (value: string | number) => money.fiat({ value, currency });
  const problem = findAmountProblem({ amount, limits, balance });
  const isLimitUsedUp = alertTypeData.status === 'Error';
  const canContinue = Number(amount) > 0 && !problem && !isLimitUsedUp && !isBusy;
  const { minimumKey, maximumKey } = TEXTS[action];
  const getProblemText = () => {
    if (!problem) return undefined;
    if (problem.kind === 'balance') return t('no_enough_balance');
    const textParams = { method: t(gateway), amount: formatMoney(problem.bound) };
    return problem.kind === 'minimum' ? t(minimumKey, textParams) : t(maximumKey, textParams);
  };

  return (
    <Page>
      {balance !== undefined && (
        <NorvelaButton
          testID="btn-cashout-use-all-funds"
          buttonType="TEXT_LINK"
          buttonSize="MEDIUM"
          text={`${t('withdraw_all')} (${formatMoney(balance)})`}
          onPress={() => entry.current?.fillFiat(balance)}
        />
      )}
      <AmountEntry
        entry={entry}
        conversionRate="1"
        toggleVisible={false}
        conversionVisible={false}
        onValueChange={(_numbers, exact) => setAmount(exact.money ?? '0')}
      >
        <TextView fontSize="BodyM" textColor="neutralLight">
          {formatFeeLine({ percentage, fee, currency })}
        </TextView>
        {problem && (
          <TextView fontSize="BodyM" textColor="error" nativeProps={{ role: 'alert' }}>
            {getProblemText()}
          </TextView>
        )}
        <RemainingLimitsAlert gateway={gateway} action={action} />
      </AmountEntry>
      <NorvelaButton
        testID={testID}
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('continue')}
        disabled={!canContinue}
        onPress={() => onContinue(amount)}
      />
      {isBusy && <Loader />}
    </Page>
  );
}
