/** The types of movements that can be looked for, and what they are called. */
export const actionLabelKeys: Readonly<Record<string, string>> = {
  BUY: 'buy',
  SWAP: 'swap',
  SELL: 'sell',
  SEND: 'send',
  RECEIVE: 'receive',
  DEPOSIT: 'deposit',
  WITHDRAWAL: 'withdrawal',
};
