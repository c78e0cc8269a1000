import type { ImageSourcePropType } from 'react-native';

export const moviBanner: ImageSourcePropType = require('../images/movii/movii_banner.png');
export const imageClaroLogo: ImageSourcePropType = require('../images/claro_logo.png');
export const imageMovistarLogo: ImageSourcePropType = require('../images/movistar_logo.png');
export const modalLoadCrypto: ImageSourcePropType = require('../images/modal_load_crypto.png');
export const qrPaymentsOnboarding: ImageSourcePropType = require('../images/qr_payments_onboarding.png');
export const bankAsset: ImageSourcePropType = require('../images/bank_asset.png');
export const emptyStateBankAccount: ImageSourcePropType = require('../images/Illustrations/empty_state_bank_account.png');
export const noBalance: ImageSourcePropType = require('../images/no_balance_icon.png');
export const financeChip: ImageSourcePropType = require('../images/finance_chip.png');
export const timeOutInvoice: ImageSourcePropType = require('../images/timeout_png.png');
export const successTransaction: ImageSourcePropType = require('../images/transaction_success.png');
export const IconStatusInProcess: ImageSourcePropType = require('../images/send_in_process.png');
export const IconsStatusSuccess: ImageSourcePropType = require('../images/icons/Status/Success.png');
export const IconsStatusAlert: ImageSourcePropType = require('../images/icons/Status/Alert.png');
export const IconsStatusError: ImageSourcePropType = require('../images/icons/Status/Error.png');
export const IconStatusInformation: ImageSourcePropType = require('../images/information.png');
