import type { ImageSourcePropType } from 'react-native';

export const transferMethodBalance: ImageSourcePropType = require('../images/transferMethods/balance.png');
export const transferMethodBankTransfer: ImageSourcePropType = require('../images/transferMethods/bank.png');
export const transferMethodCash: ImageSourcePropType = require('../images/transferMethods/cash.png');
export const transferMethodCBU: ImageSourcePropType = require('../images/transferMethods/cbu.png');
export const transferMethodComproPago: ImageSourcePropType = require('../images/transferMethods/compro_pago.png');
export const transferMethodMercadoPago: ImageSourcePropType = require('../images/transferMethods/mercado_pago.png');
export const transferMethodPagoFacil: ImageSourcePropType = require('../images/transferMethods/pagofacil.png');
export const transferMethodPIX: ImageSourcePropType = require('../images/transferMethods/pix.png');
export const transferMethodRapipago: ImageSourcePropType = require('../images/transferMethods/rapipago.png');
export const transferMethodDeposit: ImageSourcePropType = require('../images/transferMethods/transferMethodDeposit.png');
export const transferMethodCVU: ImageSourcePropType = require('../images/cvu.png');
export const transferBankAccount: ImageSourcePropType = require('../../v3/modules/bankAccounts/assets/bankAccountIcon.asset.png');
export const moviIcon: ImageSourcePropType = require('../images/movii/movii_icon.png');
export const tpagaIcon: ImageSourcePropType = require('../images/tpaga.png');
