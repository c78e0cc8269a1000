import { formatDecimal } from '@zelto/core-library';
import { connectHost } from '../host';

/** Makes the wallet write amounts as in Mexico ("1,234.5"), for tests that compare formatted amounts. */
connectHost({
  formatAmountWithCode: (amount, code = '') => `${formatDecimal(amount, '.', ',')} ${code}`.trim(),
});
