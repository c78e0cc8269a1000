import { isPercentageCondition, resolveRecurrence, validateAlertAmount } from './alertForm';

const once = { name: 'once', value: 'price_alerts:recurrence:once' };
const always = { name: 'always', value: 'price_alerts:recurrence:always' };
const condition = (name: string, min_value: string, max_value: string) => ({
  name,
  value: name,
  min_value,
  max_value,
  recurrences: [once, always],
});
const price = condition('price', '0.01', '999999999');
const rise = condition('above_variation', '1', '100');

test.each([
  ['', undefined, undefined],
  ['5', undefined, 'price_alert_conditions_select'],
  ['0.001', price, 'min_amount'],
  ['1000000000', price, 'max_amount'],
  ['0.01', price, undefined],
  ['101', rise, 'max_amount'],
  ['100', rise, undefined],
])('validates the amount "%s"', (amount, selected, fault) => {
  expect(validateAlertAmount(amount, selected)).toBe(fault);
});

test('treats price changes as percentages, but not prices', () => {
  expect([price, rise, undefined].map(isPercentageCondition)).toEqual([false, true, false]);
});

test("selects the only recurrence, and clears a chosen one that the new condition doesn't offer", () => {
  expect(resolveRecurrence(undefined, [once])).toBe(once);
  expect(resolveRecurrence(always, [once, always])).toBe(always);
  expect(resolveRecurrence(always, [once, { name: 'daily', value: 'daily' }])).toBeUndefined();
});
