import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { useMoney } from '@/money/useMoney';
import type { Holder, ViewText } from './referralsModel';

/** Translates texts from the back end, with amounts in the customer's number format. */
export function useViewTexts() {
  const { t } = useCountryTranslation();
  const { amount: writeAmount } = useMoney();
  const write = ({ translateKey, values = {} }: ViewText): string => {
    const { amount, currency = '' } = values;
    // An amount of 0 is inserted; a missing amount is left out.
    const written = amount === undefined ? undefined : writeAmount({ amount, currency, always: true });
    return t(translateKey, { ...values, ...(written !== undefined && { amount: written }) });
  };
  return { write, writeHeld: ({ text }: Holder) => write(text), writeAmount };
}
