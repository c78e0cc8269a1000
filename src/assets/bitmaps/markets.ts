import type { ImageSourcePropType } from 'react-native';

export const imageBitcoin: ImageSourcePropType = require('../images/btc.png');
export const imageDai: ImageSourcePropType = require('../images/dai.png');
export const imageEthereum: ImageSourcePropType = require('../images/ethereum.png');
export const litecoinImg: ImageSourcePropType = require('../images/litecoin.png');
export const currencyUniversal: ImageSourcePropType = require('../images/CoinsLogos/Coin_Error.png');
export const worldmap: ImageSourcePropType = require('../images/worldmap.png');
export const coindeskLogo: ImageSourcePropType = require('../images/coindesk_logo.png');
export const newReleases: ImageSourcePropType = require('../images/new_releases.png');
export const trade: ImageSourcePropType = require('../images/trade.png');
