/**
 * Compares how long `formatAmount` and a cached Intl.NumberFormat take for the amounts of a long list.
 * `npx node scripts/bench/formatAmount.ts` fails if `formatAmount` takes more than 1.5 times as long.
 */
import { formatAmount } from '../../packages/core-library/src/index.ts';

const CALLS = 100_000;
const ROUNDS = 7;
const ALLOWED_RATIO = 1.5;

const platform = (decimals: number) =>
  new Intl.NumberFormat('es-AR', { minimumFractionDigits: decimals, maximumFractionDigits: decimals });
const formats = { ARS: platform(2), BTC: platform(8) };

// Amounts of money, coins with many decimals, whole amounts and tiny ones.
const amounts = Array.from({ length: CALLS }, (_, call) => ({
  amount: [call * 12.3457, (call + 1) / 700_001, call, (call + 1) * 1e-9][call % 7] ?? call / 97,
  currency: call % 2 ? ('ARS' as const) : ('BTC' as const),
}));

/**
 * Returns the milliseconds of the fastest round. The lengths of all texts are added up so that the engine
 * can't optimise the work away.
 */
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

const limit = intl * ALLOWED_RATIO;
console.log(
  `${CALLS} amounts: Intl.NumberFormat ${intl.toFixed(0)} ms, formatAmount ${own.toFixed(0)}, at most ${limit.toFixed(0)}`,
);
if (!(own <= limit)) process.exitCode = 1;
