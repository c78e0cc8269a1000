/** Tags of error reports. */
export const SAVE_REFERENCE_CURRENCY_ERROR = 'Error saving reference currency';
export const ERROR_BALANCES_WALLET = 'Error al traer la lista de balances de la wallet';
