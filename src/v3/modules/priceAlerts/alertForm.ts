import { toDecimal } from '@zelto/core-library';
import type { AlertCondition, NamedChoice } from '@/money/prices/priceAlerts';

/** Whether the condition is a price change over the last day, in whole per cent, and not a price. */
export const isVariation = (condition: AlertCondition | undefined): boolean =>
  condition?.name.endsWith('_variation') ?? false;

type AmountFault = 'price_alert_conditions_select' | 'max_amount' | 'min_amount';

/** Returns the translation key of what is wrong with an amount. The service makes the final decision. */
export function faultOf(amount: string, condition: AlertCondition | undefined): AmountFault | undefined {
  if (!amount) return undefined;
  if (!condition) return 'price_alert_conditions_select';
  if (condition.max_value && toDecimal(amount).gt(condition.max_value)) return 'max_amount';
  if (condition.min_value && toDecimal(amount).lt(condition.min_value)) return 'min_amount';
  return undefined;
}

/** Returns the chosen recurrence if it is still offered. If there is only one, it is selected by itself. */
export const recurrenceOf = (
  chosen: NamedChoice | undefined,
  choices: readonly NamedChoice[],
): NamedChoice | undefined =>
  choices.length === 1 ? choices[0] : choices.find(({ value }) => value === chosen?.value);
