import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { NorvelaSvg, type NorvelaSvgName } from '../../icons/NorvelaSvg';
import { useLabel } from '../../labels';
import { TextView } from '../../text/TextView';
import type { BgKey, TextColorKey, Theme } from '../../theme/palettes';
import { useTheme, useThemeAwareObject } from '../../theme/ThemeProvider';
import { Spacing } from '../../tokens/spacing';
import { IconButton } from '../IconButton';
import { BaseModal, type BaseModalProps } from '../ModalHost/BaseModal';
import { type ButtonIcon, NorvelaButton, type NorvelaButtonProps } from '../NorvelaButton/NorvelaButton';
import { useStateFromProp } from '../useStateFromProp';

const NorvelaModalStates = { FeedBack: 'FeedBack', News: 'News', TextOnly: 'TextOnly' } as const;

const BACKDROP_OPACITY = 0.7;
const ILLUSTRATION = { height: 140, width: 140, newsWidth: 190 };

/** Background colours behind the illustrations of a success, an error and a warning. */
const outcomeBackgrounds: Partial<Record<NorvelaSvgName, BgKey>> = {
  IllustrationSuccess: 'successLight',
  IllustrationError: 'error',
  IllustrationWarning: 'warningLight',
};

/**
 * Whether a background is pale, so that the close button on it must be darker. A hex colour counts as pale if
 * it contains `FF`, `Ff`, `fF` or `fff`.
 */
const isPale = (color: string) => /^#.*(F[Ff]|fF|fff)/.test(color);

/** A button of the dialog: `text`, the action `buttonOnPress` and other properties of `NorvelaButton`. */
export type CallToAction = Partial<
  Omit<NorvelaButtonProps, 'iconOnly' | 'icon' | 'buttonType' | 'loading'>
> & {
  buttonOnPress?: () => unknown;
  icon?: ButtonIcon;
};

export interface NorvelaModalProps extends Partial<Omit<BaseModalProps, 'visible' | 'placement'>> {
  type?: keyof typeof NorvelaModalStates;
  /** The dialog opens and closes when this changes. The customer can also close it while this stays true. */
  show?: boolean;
  /** Called each time the customer closes the dialog, also by one of its buttons. */
  onClose?: () => void;
  title?: string;
  subtitle?: string;
  iconProps?: {
    iconName?: NorvelaSvgName;
    iconColor?: { fill?: string; stroke?: string };
    iconBackgroundColor?: string;
    iconWithoutPaddings?: boolean;
  };
  iconCustom?: (width: number, fill?: string) => ReactNode;
  iconClose?: boolean;
  /** If true, only the dialog's own buttons close it, not the back button or a press on the backdrop. */
  mustAnswer?: boolean;
  buttonProps?: CallToAction;
  buttonSecondaryProps?: CallToAction;
  /** Drawn by the type "News" only. */
  children?: ReactNode;
}

function Illustration({
  type,
  iconProps = {},
  iconCustom,
}: Pick<NorvelaModalProps, 'type' | 'iconProps' | 'iconCustom'>) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const { iconName, iconColor, iconBackgroundColor, iconWithoutPaddings } = iconProps;

  const isNews = type === 'News';
  const width = isNews ? ILLUSTRATION.newsWidth : ILLUSTRATION.width;
  const backgroundColor =
    iconName && !isNews
      ? theme.bg[outcomeBackgrounds[iconName] ?? 'primaryLighter']
      : (iconBackgroundColor ?? theme.transparent);

  return (
    <View style={[styles.illustration, !iconWithoutPaddings && styles.padded, { backgroundColor }]}>
      {iconCustom ? (
        iconCustom(width, iconColor?.fill)
      ) : (
        <NorvelaSvg name={iconName} width={width} height={ILLUSTRATION.height} color={iconColor} />
      )}
    </View>
  );
}

function getCloseColor(type: NorvelaModalProps['type'], iconName?: NorvelaSvgName): TextColorKey {
  if (type === 'News') return 'neutralLighter';
  const background = iconName && outcomeBackgrounds[iconName];
  const isOnRed = type === 'FeedBack' && background === 'error';
  return isOnRed ? 'neutralLightest' : 'neutralLight';
}

export function NorvelaModal({
  type = 'FeedBack',
  show = false,
  onClose,
  title,
  subtitle,
  iconProps,
  iconCustom,
  iconClose = false,
  mustAnswer = false,
  buttonProps,
  buttonSecondaryProps,
  children,
  ...rest
}: NorvelaModalProps) {
  const getLabel = useLabel();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const [isVisible, setVisible] = useStateFromProp(show);

  const isNews = type === 'News';
  const iconBackground = iconProps?.iconBackgroundColor;
  const isOnDark = iconBackground && !isPale(iconBackground);
  const { buttonOnPress, ...primaryProps } = buttonProps ?? {};
  const { buttonOnPress: secondaryOnPress, ...secondaryProps } = buttonSecondaryProps ?? {};

  const close = () => {
    setVisible(false);
    onClose?.();
  };
  const handleDismiss = () => {
    if (!mustAnswer) close();
  };
  /** Creates the handler of a button. It returns the action's promise, so that the button can wait for it. */
  const closeAndRun = (action?: () => unknown) => () => {
    close();
    return action?.();
  };

  return (
    <BaseModal
      visible={isVisible}
      onClose={handleDismiss}
      lacksCloseButton={!iconClose && !mustAnswer}
      backdropColor={theme.bg.overlay}
      backdropOpacity={BACKDROP_OPACITY}
      accessibilityLabel={title}
      {...rest}
    >
      <View style={[styles.card, secondaryProps.text ? styles.taller : undefined]}>
        {iconClose && (
          <View style={[styles.close, isNews && (isOnDark ? styles.onDark : styles.onPale)]}>
            <IconButton
              name={isNews ? 'CloseCross' : 'OldError'}
              size={24}
              fill={theme.textColor[getCloseColor(type, iconProps?.iconName)]}
              aria-label={getLabel('close')}
              onPress={close}
            />
          </View>
        )}
        {type !== 'TextOnly' && <Illustration type={type} iconProps={iconProps} iconCustom={iconCustom} />}
        <ScrollView
          style={styles.scroll}
          contentContainerStyle={[styles.content, type === 'TextOnly' && styles.textOnly]}
          alwaysBounceVertical={false}
        >
          <TextView
            fontSize="SubheadlineL"
            fontType="Bold"
            textColor="neutralDark"
            style={!subtitle && styles.lastText}
            isHeading
          >
            {title}
          </TextView>
          {subtitle ? (
            <TextView fontSize="BodyM" textColor="neutralLight" style={[styles.subtitle, styles.lastText]}>
              {subtitle}
            </TextView>
          ) : null}
          {isNews && children}
          {primaryProps.text ? (
            <NorvelaButton
              buttonType="PRIMARY"
              buttonSize="LARGE"
              testID="modal-button-call-to-action"
              onPress={closeAndRun(buttonOnPress)}
              {...primaryProps}
            />
          ) : null}
          {secondaryProps.text ? (
            <NorvelaButton
              buttonType="TEXT_LINK"
              buttonSize="LARGE"
              style={styles.secondary}
              testID="modal-button-two-call-to-action"
              onPress={closeAndRun(secondaryOnPress)}
              {...secondaryProps}
            />
          ) : null}
        </ScrollView>
      </View>
    </BaseModal>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    card: {
      width: '100%',
      maxHeight: 530,
      flexShrink: 1,
      borderRadius: 20,
      overflow: 'hidden',
      backgroundColor: theme.bg.neutralLightest,
    },
    taller: { maxHeight: 571 },
    illustration: { alignItems: 'center' },
    padded: { paddingTop: Spacing.space24V, paddingBottom: Spacing.space20V },
    scroll: { flexGrow: 0, flexShrink: 1 },
    content: { alignItems: 'center', padding: 24 },
    textOnly: { marginTop: Spacing.space24V },
    subtitle: { marginTop: Spacing.space16V },
    lastText: { marginBottom: Spacing.space24V },
    secondary: { marginTop: Spacing.space16V },
    close: { position: 'absolute', zIndex: 1, top: 16, right: 16, borderRadius: 12, padding: 2 },
    onDark: { backgroundColor: 'rgba(255, 255, 255, 0.10)' },
    onPale: { backgroundColor: 'rgba(0, 0, 0, 0.30)' },
  });
