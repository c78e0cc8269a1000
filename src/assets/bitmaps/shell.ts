import type { ImageSourcePropType } from 'react-native';

export const errorInternet: ImageSourcePropType = require('../images/error_internet.png');
export const updateApp: ImageSourcePropType = require('../images/update_app.png');
export const freezeAccountImg: ImageSourcePropType = require('../images/freeze_account.png');
export const changeUserImg: ImageSourcePropType = require('../images/change_user.png');
export const rateAppIcon: ImageSourcePropType = require('../images/rate.png');
