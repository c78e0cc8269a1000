import type { Screen } from '../screen.ts';

export const screens: Screen[] = [
  { customer: 'argentina', route: 'CashInMethods', proof: 'Mercado Pago' },
  { customer: 'brasil', route: 'CashInMethods', proof: 'PIX' },
  { customer: 'mexico', route: 'CashInMethods', proof: 'Mercado Pago' },
  { customer: 'argentina', route: 'CashInAmount', params: { gateway: 'mercadopago' }, proof: /Fee/ },
  { customer: 'argentina', route: 'CvuInfo', proof: /^\d{4}/ },
  { customer: 'argentina', route: 'CashOutMethods', proof: 'Rapipago' },
  { customer: 'colombia', route: 'CashOutMethods', proof: 'Bank transfer' },
  {
    customer: 'argentina',
    route: 'CashOutAccountBankTransfer',
    params: { gateway: 'bank-transfer' },
    proof: 'Banco Pampeano',
  },
  {
    customer: 'argentina',
    route: 'CashOutAccountBankTransferCvu',
    params: { gateway: 'bank-transfer-cvu' },
    proof: 'Banco Pampeano',
  },
  { customer: 'brasil', route: 'CashOutAccountPix', params: { gateway: 'pix' }, proof: 'Key type' },
  { customer: 'argentina', route: 'BankAccounts', proof: 'Banco Pampeano' },
  { customer: 'mexico', route: 'BankAccountForm', proof: 'CLABE' },
  { customer: 'brasil', route: 'PixAccounts', proof: "You don't have registered Pix keys" },
  { customer: 'argentina', route: 'AccountsList', proof: 'CVU' },
  { customer: 'mexico', route: 'BankAccountOnboarding', proof: 'In your name' },
];
