import type * as alertPictures from '@/assets/bitmaps/alerts';
import { colors } from '../colors';

const SUCCESS = 'success';
const WARNING = 'warning';
const ERROR = 'danger';

const frame = {
  margin: 18,
  padding: 12,
  marginBottom: 2,
  borderWidth: 1,
  borderStyle: 'solid',
  borderRadius: 6,
  flex: 1,
  flexDirection: 'row',
} as const;

const text = {
  fontFamily: 'Lato-Bold',
  fontSize: 14,
  textAlign: 'left',
  color: colors.blackMarlin,
} as const;

const button = { marginTop: 4, flex: 1, alignItems: 'flex-start' } as const;

const buttonText = {
  fontFamily: 'Lato-Regular',
  fontSize: 14,
  textAlign: 'left',
  color: colors.zeltoViolet,
} as const;

const ofEveryKind = <Style>(style: Style) => ({ [SUCCESS]: style, [WARNING]: style, [ERROR]: style });

type PictureName = keyof typeof alertPictures;

/** An alert banner, with records keyed by the kind of alert. `Alert.tsx` has its own styles. */
export const alertBanner = {
  ALERT_SUCCESS: SUCCESS,
  ALERT_WARGING: WARNING,
  ALERT_ERROR: ERROR,
  ALERT_TYPES_WITH_BUTTON: [WARNING, ERROR],
  /** Milliseconds. */
  ALERT_TIME_DEFAULT: 3000,
  ALERT_TIME_LONG: 7000,
  ALERT_TIME: { [SUCCESS]: 3000, [WARNING]: 3000, [ERROR]: 7000 },
  ALERT_STYLE: {
    [SUCCESS]: { ...frame, backgroundColor: colors.floralWhite3, borderColor: colors.cerulean },
    [WARNING]: { ...frame, backgroundColor: colors.floralWhite2, borderColor: colors.yellowCoindesk },
    [ERROR]: { ...frame, backgroundColor: colors.errorLight, borderColor: colors.alizarin },
  },
  ALERT_TEXT_STYLE: ofEveryKind(text),
  ALERT_BUTTON_STYLE: ofEveryKind(button),
  ALERT_BUTTON_TEXT_STYLE: ofEveryKind(buttonText),
  /** Names of pictures in `@/assets/bitmaps/alerts`. */
  ALERT_ICON_TYPE: {
    [SUCCESS]: 'alertSuccessImg',
    [WARNING]: 'alertWarningImg',
    [ERROR]: 'alertErrorImg',
  } satisfies Record<string, PictureName>,
  ALERT_ICON_CLOSE_TYPE: {
    [SUCCESS]: 'alertSuccessCloseImg',
    [WARNING]: 'alertWarningCloseImg',
    [ERROR]: 'alertErrorCloseImg',
  } satisfies Record<string, PictureName>,
} as const;

/** Kinds of native alerts. Each has its own haptic pattern. */
export const nativeAlerts = {
  ALERT_TYPE_ERROR: 'ALERT_TYPE_ERROR',
  ALERT_TYPE_SUCCESS: 'ALERT_TYPE_SUCCESS',
  ALERT_TYPE_WARNING: 'ALERT_TYPE_WARNING',
} as const;

export const inputBorders = {
  INPUT_BORDER_INITIAL_COLOR: colors.metallicSilver,
  INPUT_BORDER_DISABLED: colors.metallicSilver,
  INPUT_BORDER_FOCUS_COLOR: colors.electricIndigo,
  INPUT_BORDER_OK_COLOR: colors.mountainMeadow,
  INPUT_BORDER_ERROR_COLOR: colors.bracken,
} as const;
