import type { ImageSourcePropType } from 'react-native';

export const limitsBannerImg: ImageSourcePropType = require('../images/Limits/limits_banner_image.png');
export const limitsGatewayBuy: ImageSourcePropType = require('../images/Limits/limits_gateway_buy.png');
export const limitsGatewaySell: ImageSourcePropType = require('../images/Limits/limits_gateway_sell.png');
export const limitsGatewayDeposit: ImageSourcePropType = require('../images/Limits/limits_gateway_deposit.png');
export const limitsGatewayWithdrawal: ImageSourcePropType = require('../images/Limits/limits_gateway_withdrawal.png');
export const limitsGatewayZeltoEarn: ImageSourcePropType = require('../images/Limits/limits_gateway_zearn.png');
export const limitError: ImageSourcePropType = require('../images/Limits/limits_error.png');
export const limitsGatewaySawp: ImageSourcePropType = require('../images/Limits/swap.png');
export const arrowUp: ImageSourcePropType = require('../images/Limits/arrow_up.png');
export const arrowDown: ImageSourcePropType = require('../images/Limits/arrow_down.png');
