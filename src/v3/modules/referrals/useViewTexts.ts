import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import type { ViewText, WrappedText } from './referralsModel';

/** Translates texts from the back end, with amounts in the customer's number format. */
export function useViewTexts() {
  const { t } = useCountryTranslation();
  const { amount: formatAmountWithCode } = useMoneyFormat();

  const translate = ({ translateKey, values = {} }: ViewText): string => {
    const { amount, currency = '' } = values;
    if (amount === undefined) return t(translateKey, { ...values });
    const formattedAmount = formatAmountWithCode({ amount, currency, always: true });
    return t(translateKey, { ...values, amount: formattedAmount });
  };

  return { translate, translateWrapped: ({ text }: WrappedText) => translate(text), formatAmountWithCode };
}
