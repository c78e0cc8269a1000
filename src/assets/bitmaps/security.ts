import type { ImageSourcePropType } from 'react-native';

export const mailIlustration: ImageSourcePropType = require('../images/mail_ilustration.png');
export const passwordResetImg: ImageSourcePropType = require('../images/pass_ok.png');
export const confirmEmailLoginImg: ImageSourcePropType = require('../images/confirm_email_login.png');
export const twoFactorAppImg: ImageSourcePropType = require('../images/2fa_asset.png');
export const generatorCodeImg: ImageSourcePropType = require('../images/asset.png');
export const codeGenConfirm: ImageSourcePropType = require('../images/code_gen_asset.png');
export const pinImg: ImageSourcePropType = require('../images/pin_asset.png');
export const biometryImg: ImageSourcePropType = require('../images/huella_asset.png');
export const iconPhone: ImageSourcePropType = require('../images/icon_phone.png');
export const iconCode: ImageSourcePropType = require('../images/icon_code.png');
export const pushIcon: ImageSourcePropType = require('../images/push_icon.png');
export const iconSms: ImageSourcePropType = require('../images/icon_sms.png');
export const iconYubikey: ImageSourcePropType = require('../images/icon_yubikey.png');
export const imageGmail: ImageSourcePropType = require('../images/gmail.png');
