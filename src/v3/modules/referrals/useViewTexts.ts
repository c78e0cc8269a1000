import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import type { ViewText, WrappedText } from './referralsModel';

/** Translates texts from the back end, with amounts in the customer's number format. */
export function useViewTexts() {
  const { t } = useCountryTranslation();
  const { amount: formatAmountWithCode } = useMoneyFormat();
  const translate = ({ translateKey, values = {} }: ViewText): string => {
    const { amount, currency = '' } = values;
    // An amount of 0 is inserted; a missing amount is left out.
    const written =
      amount === undefined ? undefined : formatAmountWithCode({ amount, currency, always: true });
    return t(translateKey, { ...values, ...(written !== undefined && { amount: written }) });
  };
  return { translate, translateWrapped: ({ text }: WrappedText) => translate(text), formatAmountWithCode };
}
