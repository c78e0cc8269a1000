import type { ImageSourcePropType } from 'react-native';

export const investBannerImg: ImageSourcePropType = require('../images/invest_banner.png');
export const investIcon: ImageSourcePropType = require('../images/invest_icon.png');
export const actualProfitIcon: ImageSourcePropType = require('../images/actual_profit_icon.png');
export const sliceOnboardingInvest: ImageSourcePropType = require('../images/slice_onboarding.png');
export const sliceOnboardingSoonInvest: ImageSourcePropType = require('../images/slice_onboarding_soon_invest.png');
export const investRateIcon: ImageSourcePropType = require('../images/invest_rate_icon.png');
export const investAmountIcon: ImageSourcePropType = require('../images/invest_amount_icon.png');
export const investGraphIcon: ImageSourcePropType = require('../images/invest_graph_icon.png');
export const zeltoEarnModal: ImageSourcePropType = require('../images/ZeltoEarn/zelto_earn_modal.png');
export const illustrationPnlColors: ImageSourcePropType = require('../images/illustration_pnl_colors.png');
export const imageHandWithCoin: ImageSourcePropType = require('../images/HandWithCoin/HandWithCoin.png');
