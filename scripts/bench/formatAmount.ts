/**
 * The amounts of a long list, written by `formatAmount` and by a cached Intl.NumberFormat.
 * npx node scripts/bench/formatAmount.ts: fails when ours takes more than half as long again.
 */
import { formatAmount } from '../../packages/core-library/src/index.ts';

const CALLS = 100_000;
const ROUNDS = 7;
const ALLOWED_RATIO = 1.5;

const platform = (decimals: number) =>
  new Intl.NumberFormat('es-AR', { minimumFractionDigits: decimals, maximumFractionDigits: decimals });
const formats = { ARS: platform(2), BTC: platform(8) };

// Money, coins with long fractions, whole amounts and dust.
const amounts = Array.from({ length: CALLS }, (_, call) => ({
  amount: [call * 12.3457, (call + 1) / 700_001, call, (call + 1) * 1e-9][call % 7] ?? call / 97,
  currency: call % 2 ? ('ARS' as const) : ('BTC' as const),
}));

/** Milliseconds of the fastest round; the length of all texts keeps the work from being optimised away. */
function measure(write: (entry: (typeof amounts)[number]) => string): number {
  const times = Array.from({ length: ROUNDS }, () => {
    const start = performance.now();
    const length = amounts.reduce((sum, entry) => sum + write(entry).length, 0);
    return length > 0 ? performance.now() - start : Number.NaN;
  });
  return Math.min(...times);
}

const intl = measure(({ amount, currency }) => `${formats[currency].format(amount)} ${currency}`);
const own = measure(formatAmount);

console.log(`${CALLS} amounts: Intl.NumberFormat ${intl.toFixed(0)} ms, formatAmount ${own.toFixed(0)} ms`);
if (!(own <= intl * ALLOWED_RATIO)) process.exitCode = 1;
