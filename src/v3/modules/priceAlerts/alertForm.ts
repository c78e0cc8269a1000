import { toDecimal } from '@zelto/core-library';
import type { AlertCondition, NamedChoice } from '@/money/prices/priceAlerts';

/** Variations are told in whole percents of the last day, prices in a currency. */
export const isVariation = (condition: AlertCondition | undefined): boolean =>
  condition?.name.endsWith('_variation') ?? false;

type AmountFault = 'price_alert_conditions_select' | 'max_amount' | 'min_amount';

/** What is wrong with an amount. The service decides in the end. */
export function faultOf(amount: string, condition: AlertCondition | undefined): AmountFault | undefined {
  if (!amount) return undefined;
  if (!condition) return 'price_alert_conditions_select';
  if (condition.max_value && toDecimal(amount).gt(condition.max_value)) return 'max_amount';
  if (condition.min_value && toDecimal(amount).lt(condition.min_value)) return 'min_amount';
  return undefined;
}

/** Of a single choice none has to be made. */
export const recurrenceOf = (
  chosen: NamedChoice | undefined,
  choices: readonly NamedChoice[],
): NamedChoice | undefined =>
  choices.length === 1 ? choices[0] : choices.find(({ value }) => value === chosen?.value);
