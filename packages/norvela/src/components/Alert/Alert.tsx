import { memo, useState } from 'react';
import {
  type DimensionValue,
  Pressable,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { NorvelaSvg } from '../../icons/NorvelaSvg';
import { useLabel } from '../../labels';
import { TextView } from '../../text/TextView';
import { getWhiteTextColor, type TextColorKey } from '../../theme/palettes';
import { useTheme } from '../../theme/ThemeProvider';
import { Spacing } from '../../tokens/spacing';
import { Card, type CardType } from '../Card/Card';
import { IconButton } from '../IconButton';
import { sizes } from '../NorvelaButton/buttonTypes';
import { NorvelaButton } from '../NorvelaButton/NorvelaButton';
import { type AlertColor, type AlertIconName, alertConfig } from './alertConfig';

const ICON_SIZE = 17;

export interface AlertProps {
  alertType?: CardType;
  titleText?: string;
  subtitle?: string;
  /**
   * 1 puts the action beside the title, or below the subtitle if there is one. 2 always puts it below the
   * text. With any other value there is no action.
   */
  numberOfLinesForTitle?: number;
  /** Icon of an alert of the type "Loud". */
  iconGradientName?: AlertIconName;
  showAction?: boolean;
  actionName?: string;
  onPressAction?: () => void;
  showButton?: boolean;
  buttonName?: string;
  onPressButton?: () => void;
  hideClose?: boolean;
  /** Called after the close button has hidden the alert. */
  onClose?: () => void;
  /** Whether the alert is visible at first. Later changes have no effect. */
  showAlert?: boolean;
  widthAlert?: DimensionValue;
  style?: StyleProp<ViewStyle>;
}

interface ActionProps {
  name: string;
  color: TextColorKey;
  pressedColor: TextColorKey;
  onPress?: () => void;
}

function Action({ name, color, pressedColor, onPress }: ActionProps) {
  return (
    <Pressable role="button" style={styles.action} onPress={onPress}>
      {({ pressed }) => (
        <TextView fontType="Bold" fontSize="BodyM" textColor={pressed ? pressedColor : color}>
          {name}
        </TextView>
      )}
    </Pressable>
  );
}

export const Alert = memo(function Alert({
  alertType = 'Default',
  titleText,
  subtitle,
  numberOfLinesForTitle = 1,
  iconGradientName = 'Info',
  showAction = false,
  actionName = 'Action',
  onPressAction,
  showButton = false,
  buttonName = 'Button',
  onPressButton,
  hideClose = false,
  onClose,
  showAlert = true,
  widthAlert = 312,
  style,
}: AlertProps) {
  const { theme, themeType } = useTheme();
  const getLabel = useLabel();
  const [isShown, setShown] = useState(showAlert);
  if (!isShown) return null;

  const config = alertConfig[alertType];
  const getTextColorKey = (color: AlertColor) => (color === 'white' ? getWhiteTextColor(themeType) : color);
  const hasOneLineTitle = numberOfLinesForTitle === 1;
  const isActionInHeader = showAction && hasOneLineTitle && !subtitle;
  const isActionInBody =
    showAction && (numberOfLinesForTitle === 2 || (hasOneLineTitle && Boolean(subtitle)));

  const handleClose = () => {
    setShown(false);
    onClose?.();
  };

  const action = (
    <Action
      name={actionName}
      color={getTextColorKey(config.action)}
      pressedColor={config.actionPressed}
      onPress={onPressAction}
    />
  );

  return (
    <Card
      cardType={alertType}
      shadowDisabled
      disabledOnPress
      style={[
        style,
        {
          backgroundColor: config.background ? theme.bg[config.background] : theme.transparent,
          width: widthAlert,
        },
      ]}
    >
      <View style={styles.header}>
        <NorvelaSvg
          name={config.icon ?? iconGradientName}
          width={ICON_SIZE}
          height={ICON_SIZE}
          color={{ fill: theme.textColor[getTextColorKey(config.iconColor)] }}
        />
        <TextView
          fontType="Bold"
          fontSize="BodyM"
          textAlign="Left"
          textColor={getTextColorKey(config.title)}
          style={styles.title}
        >
          {titleText}
        </TextView>
        {isActionInHeader && action}
        {!hideClose && (
          <View style={styles.close}>
            <IconButton
              name="CloseCross"
              size={ICON_SIZE}
              fill={theme.textColor[getTextColorKey(config.closeColor)]}
              aria-label={getLabel('close')}
              onPress={handleClose}
            />
          </View>
        )}
      </View>
      {subtitle ? (
        <TextView
          fontSize="BodyM"
          textAlign="Left"
          textColor={getTextColorKey(config.subtitle)}
          style={styles.body}
        >
          {subtitle}
        </TextView>
      ) : null}
      {(showButton || isActionInBody) && (
        <View style={[styles.body, styles.actions]}>
          {showButton && (
            <View
              style={config.buttonType === 'TERTIARY' ? [styles.button, styles.plainButton] : styles.button}
            >
              <NorvelaButton
                buttonType={config.buttonType}
                buttonSize="SMALL"
                text={buttonName}
                testID="test-id-show-button-action"
                onPress={onPressButton}
              />
            </View>
          )}
          {isActionInBody && action}
        </View>
      )}
    </Card>
  );
});

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, marginLeft: Spacing.space12H },
  close: { marginLeft: Spacing.space16H },
  body: { marginTop: 10, marginLeft: ICON_SIZE + Spacing.space12H },
  actions: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: Spacing.space16H },
  action: { paddingVertical: 13, marginVertical: -13 },
  button: { maxWidth: 150 },
  /** Moves a button without a background to the left, so that its label lines up with the text above. */
  plainButton: { marginLeft: -sizes.SMALL.paddingHorizontal },
});
