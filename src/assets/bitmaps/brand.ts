import type { ImageSourcePropType } from 'react-native';

export const zeltoLogo: ImageSourcePropType = require('../images/zelto_logo.png');
export const launchScreen: ImageSourcePropType = require('../images/launch_screen.png');
export const iconZelto: ImageSourcePropType = require('../images/icon_zelto.png');
export const imageZelto: ImageSourcePropType = require('../images/Zelto/Zelto.png');
