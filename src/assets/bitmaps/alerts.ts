import type { ImageSourcePropType } from 'react-native';

export const alertSuccessImg: ImageSourcePropType = require('../images/alert_success.png');
export const alertWarningImg: ImageSourcePropType = require('../images/alert_warning.png');
export const alertErrorImg: ImageSourcePropType = require('../images/alert_error.png');
export const alertSuccessCloseImg: ImageSourcePropType = require('../images/alert_success_close.png');
export const alertWarningCloseImg: ImageSourcePropType = require('../images/alert_warning_close.png');
export const alertErrorCloseImg: ImageSourcePropType = require('../images/alert_error_close.png');
