import type { ImageSourcePropType } from 'react-native';

export const zlt: ImageSourcePropType = require('../images/zlt.png');
export const zltPig: ImageSourcePropType = require('../images/zlt_pig.png');
export const codePromoImgOn: ImageSourcePropType = require('../images/cod_promo_on.png');
export const codePromoImgOff: ImageSourcePropType = require('../images/cod_promo_off.png');
export const imagePromoOff: ImageSourcePropType = require('../images/cod_promo_on_big.png');
export const imagePromoOn: ImageSourcePropType = require('../images/cod_promo_off_big.png');
export const promotionsCode: ImageSourcePropType = require('../images/promotions_code.png');
export const promotionsPending: ImageSourcePropType = require('../images/promotions_pending.png');
export const promotionsSuccess: ImageSourcePropType = require('../images/promotions_success.png');
export const referralIcon: ImageSourcePropType = require('../images/icono-referidos.png');
export const referralsLogoDisabled: ImageSourcePropType = require('../images/Illustrations/referrals_disabled.png');
export const referralsLogoEnabled: ImageSourcePropType = require('../images/Illustrations/referrals.png');
export const leaderboard: ImageSourcePropType = require('../images/leaderboard.png');
