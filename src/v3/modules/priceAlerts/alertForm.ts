import { toDecimal } from '@zelto/core-library';
import type { AlertCondition, NamedChoice } from '@/money/prices/priceAlerts';

/**
 * Whether the alert is for a percentage change over the last day, in whole per cent, instead of for a price.
 */
export const isPercentageCondition = (condition: AlertCondition | undefined): boolean =>
  condition?.name.endsWith('_variation') ?? false;

type AlertAmountError = 'price_alert_conditions_select' | 'max_amount' | 'min_amount';

/** Returns the translation key of what is wrong with an amount. The service makes the final decision. */
export function validateAlertAmount(
  amount: string,
  condition: AlertCondition | undefined,
): AlertAmountError | undefined {
  if (!amount) return undefined;
  if (!condition) return 'price_alert_conditions_select';
  if (condition.max_value && toDecimal(amount).gt(condition.max_value)) return 'max_amount';
  if (condition.min_value && toDecimal(amount).lt(condition.min_value)) return 'min_amount';
  return undefined;
}

/** Returns the chosen recurrence if it is still offered. If only one is offered, returns that one. */
export const resolveRecurrence = (
  selected: NamedChoice | undefined,
  choices: readonly NamedChoice[],
): NamedChoice | undefined =>
  choices.length === 1 ? choices[0] : choices.find(({ value }) => value === selected?.value);
