import type { ImageSourcePropType } from 'react-native';

export const unlockMethodPin: ImageSourcePropType = require('../images/pin.png');
export const unlockMethodFaceID: ImageSourcePropType = require('../images/faceid.png');
export const unlockMethodTouchID: ImageSourcePropType = require('../images/huella.png');
export const unlockMethodsBlock: ImageSourcePropType = require('../images/bloqueo.png');
