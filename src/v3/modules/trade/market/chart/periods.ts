export interface ChartPeriod {
  label: string;
  /** Value of the chart page's `interval` parameter. */
  value: string;
}

/** A period has either a label that is the same in every language, or a translation key. */
const PERIODS: readonly { label?: string; labelKey?: string; value: string }[] = [
  { label: '1m', value: '1' },
  { label: '3m', value: '3' },
  { label: '5m', value: '5' },
  { label: '15m', value: '15' },
  { label: '30m', value: '30' },
  { label: '45m', value: '45' },
  { label: '1h', value: '60' },
  { label: '2h', value: '120' },
  { label: '3h', value: '180' },
  { label: '4h', value: '240' },
  { label: '1d', value: '1D' },
  { labelKey: 'zelto_card_movements_filters_time_options_week', value: '1W' },
  { labelKey: 'zelto_card_movements_filters_time_options_month', value: '1M' },
];

/** The name of a longer period has to fit its column: "1 S" becomes "1S". */
const truncateName = (name: string) => name.replace(/\s/g, '').slice(0, 4);

/** Returns the periods that the chart supports, the shortest first. */
export const getSupportedPeriods = (
  supported: readonly string[],
  t: (key: string) => string,
): ChartPeriod[] =>
  PERIODS.filter(({ value }) => supported.includes(value)).map(({ label, labelKey = '', value }) => ({
    label: label ?? truncateName(t(labelKey)),
    value,
  }));
