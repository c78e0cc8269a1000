/** The transaction types by which the history can be filtered, with the translation keys of their names. */
export const actionLabelKeys: Readonly<Record<string, string>> = {
  BUY: 'buy',
  SWAP: 'swap',
  SELL: 'sell',
  SEND: 'send',
  RECEIVE: 'receive',
  DEPOSIT: 'deposit',
  WITHDRAWAL: 'withdrawal',
};
