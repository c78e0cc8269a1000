import { writeDecimal } from '@zelto/core-library';
import { connectHost } from '../host';

/** For tests of written amounts. */
connectHost({ writeAmount: (plain, code = '') => `${writeDecimal(plain, '.', ',')} ${code}`.trim() });
