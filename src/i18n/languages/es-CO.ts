export { default as bankAccounts } from '../texts/bankAccounts/es-CO.json';
export { default as card } from '../texts/card/es-CO.json';
export { default as kyc } from '../texts/kyc/es-CO.json';
export { default as reset2fa } from '../texts/reset2fa/es-CO.json';
export { default as shell } from '../texts/shell/es-CO.json';
