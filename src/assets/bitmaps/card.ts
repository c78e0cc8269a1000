import type { ImageSourcePropType } from 'react-native';

export const zeltoCardBannerImage: ImageSourcePropType = require('../images/zelto_card_banner_image.png');
export const zeltoCardOnboardingCard: ImageSourcePropType = require('../images/zelto_card_onboarding_card.png');
export const bannerZeltoCardBackground: ImageSourcePropType = require('../images/banner-zelto-card-background.png');
export const master: ImageSourcePropType = require('../images/master.png');
export const visa: ImageSourcePropType = require('../images/visa.png');
export const amexx: ImageSourcePropType = require('../images/amexx.png');

/** Backgrounds for the payment card in a list: in colour, and in grey for a stopped card. */
export const cardImage: ImageSourcePropType = require('../../v3/modules/card/assets/CardBackground.png');
export const cardStoppedImage: ImageSourcePropType = require('../../v3/modules/card/assets/CardStopped.png');
