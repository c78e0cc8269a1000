import { TextView, type Theme, useTheme } from '@zelto/norvela';
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import {
  Animated,
  Image,
  type ImageSourcePropType,
  Pressable,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import * as alertImages from '@/assets/bitmaps/alerts';

type AlertType = 'success' | 'warning' | 'danger';

interface AlertProps {
  content: string;
  /** Milliseconds until `removeAlert` is called. */
  time?: number;
  type: AlertType;
  /** Label of the action. An alert of type "success" has none. */
  buttonContent?: string;
  onPressKeys?: Record<string, () => void>;
  /** Key of the function in `onPressKeys` that the action calls. */
  constantKey?: string;
  /** Called when the time is up, or when the cross or the action is pressed. */
  removeAlert?: () => void;
  /** Shows the alert without fading. */
  isStatic?: boolean;
  /** Whether there is a cross. */
  cancel?: boolean;
  style?: StyleProp<ViewStyle>;
  styleContainer?: StyleProp<ViewStyle>;
}

interface AlertAppearance {
  icon: ImageSourcePropType;
  close: ImageSourcePropType;
  colors: (theme: Theme) => ViewStyle;
}

const APPEARANCES: Record<AlertType, AlertAppearance> = {
  success: {
    icon: alertImages.alertSuccessImg,
    close: alertImages.alertSuccessCloseImg,
    colors: ({ bg, stroke }) => ({ backgroundColor: bg.successLight, borderColor: stroke.success }),
  },
  warning: {
    icon: alertImages.alertWarningImg,
    close: alertImages.alertWarningCloseImg,
    colors: ({ bg, stroke }) => ({ backgroundColor: bg.warningLight, borderColor: stroke.warning }),
  },
  danger: {
    icon: alertImages.alertErrorImg,
    close: alertImages.alertErrorCloseImg,
    colors: ({ bg, stroke }) => ({ backgroundColor: bg.errorLighter, borderColor: stroke.error }),
  },
};

const FADE_MS = 500;

/**
 * Message within the content of a screen, which is removed after `time`. New screens use `Alert` of the
 * design system.
 */
export function Alert({
  content,
  time = 0,
  type,
  buttonContent = '',
  onPressKeys,
  constantKey = '',
  removeAlert,
  isStatic = false,
  cancel = true,
  style,
  styleContainer,
}: AlertProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  // Later values of `time` don't restart the timer.
  const [lifetime] = useState(time);
  const dismiss = useEffectEvent(() => removeAlert?.());
  useEffect(() => {
    const timer = setTimeout(() => dismiss(), lifetime);
    return () => clearTimeout(timer);
  }, [lifetime]);

  const appearance = APPEARANCES[type];
  const action = type === 'success' ? undefined : onPressKeys?.[constantKey];
  const alertContent = (
    <>
      <Image source={appearance.icon} resizeMode="contain" alt="" style={styles.icon} />
      <View style={styles.message}>
        <TextView fontSize="BodyM" fontType="Bold" textColor="neutralDark" textAlign="Left">
          {content}
        </TextView>
        {action && (
          <Pressable
            testID="btn-alert"
            role="button"
            hitSlop={12}
            onPress={() => {
              action();
              removeAlert?.();
            }}
          >
            <TextView fontSize="BodyM" textColor="primary" textAlign="Left">
              {buttonContent}
            </TextView>
          </Pressable>
        )}
      </View>
      {cancel && (
        <Pressable
          testID="btn-alert-cancel"
          role="button"
          aria-label={t('close')}
          hitSlop={13}
          onPress={() => removeAlert?.()}
        >
          <Image source={appearance.close} resizeMode="contain" alt="" style={styles.close} />
        </Pressable>
      )}
    </>
  );
  const bannerStyle = [styles.banner, appearance.colors(theme)];
  return isStatic ? (
    <View role="alert" style={[bannerStyle, style]}>
      {alertContent}
    </View>
  ) : (
    <AlertFadeView
      style={[bannerStyle, styleContainer]}
      fadeInDuration={FADE_MS}
      fadeOutDuration={FADE_MS}
      duration={time - FADE_MS}
    >
      {alertContent}
    </AlertFadeView>
  );
}

interface AlertFadeViewProps {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** All in milliseconds. */
  fadeInDuration: number;
  fadeOutDuration: number;
  /** From mounting to the start of the fade-out. */
  duration: number;
}

function AlertFadeView({ children, style, fadeInDuration, fadeOutDuration, duration }: AlertFadeViewProps) {
  const [opacity] = useState(() => new Animated.Value(0));

  const fade = useEffectEvent((toValue: number, fadeDuration: number) =>
    Animated.timing(opacity, { toValue, duration: fadeDuration, useNativeDriver: false }).start(),
  );
  const startFading = useEffectEvent(() => {
    fade(1, fadeInDuration);
    return duration > 0 ? setTimeout(() => fade(0, fadeOutDuration), duration) : undefined;
  });
  useEffect(() => {
    const timer = startFading();
    return () => clearTimeout(timer);
  }, []);

  return (
    <Animated.View role="alert" style={[style, { opacity }]}>
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: 12,
    margin: 18,
    marginBottom: 2,
    padding: 12,
    borderWidth: 1,
    borderRadius: 12,
  },
  icon: { width: 16, height: 16, marginTop: 1 },
  message: { flex: 1, gap: 4 },
  close: { width: 19, height: 19 },
});
