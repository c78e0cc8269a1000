import type { ImageSourcePropType } from 'react-native';

export const imageLogin: ImageSourcePropType = require('../images/asset_login.png');
export const onboardingWallet: ImageSourcePropType = require('../images/onboarding_wallet.png');
export const onboardingTxns: ImageSourcePropType = require('../images/onboarding_txns.png');
export const onboardingPrices: ImageSourcePropType = require('../images/onboarding_prices.png');
export const onboardingCrypto: ImageSourcePropType = require('../images/onboarding_crypto.png');
export const onboardingSwiperSlide01: ImageSourcePropType = require('../images/asset_login.png');
export const onboardingSwiperSlide02: ImageSourcePropType = require('../images/onboarding_wallet.png');
export const onboardingSwiperSlide03: ImageSourcePropType = require('../images/onboarding_txns.png');
export const onboardingSwiperSlide04: ImageSourcePropType = require('../images/onboarding_prices.png');
export const onboardingSwiperSlide05: ImageSourcePropType = require('../images/onboarding_crypto.png');
export const onboardingZeltoLogo: ImageSourcePropType = require('../images/zelto_logo.png');
export const onboardingZeltoLogoDark: ImageSourcePropType = require('../images/launch_screen.png');
