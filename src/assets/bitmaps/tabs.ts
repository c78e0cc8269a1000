import type { ImageSourcePropType } from 'react-native';

export const tabNavigatorHome: ImageSourcePropType = require('../images/NavTabs/home_default.png');
export const tabNavigatorHomeFocus: ImageSourcePropType = require('../images/NavTabs/home_focus.png');
export const tabNavigatorMovement: ImageSourcePropType = require('../images/NavTabs/movement_default.png');
export const tabNavigatorMovementFocus: ImageSourcePropType = require('../images/NavTabs/movement_focus.png');
export const tabNavigatorProfile: ImageSourcePropType = require('../images/NavTabs/profile_default.png');
export const tabNavigatorProfileFocus: ImageSourcePropType = require('../images/NavTabs/profile_focus.png');
export const tabNavigatorWallet: ImageSourcePropType = require('../images/NavTabs/wallet_default.png');
export const tabNavigatorWalletFocus: ImageSourcePropType = require('../images/NavTabs/wallet_focus.png');
