import {
  BottomSheet,
  NorvelaButton,
  NorvelaSvg,
  TextView,
  type TextViewProps,
  useTheme,
} from '@zelto/norvela';
import { type ReactNode, useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

export interface CancelConfirmationProps {
  isModalVisible: boolean;
  /** Called when the customer closes the sheet in any way. Each button calls it before its own action. */
  toggleModal: (byMainButton?: true) => void;
  /** Shown above the title. */
  image?: ReactNode;
  /** The title. */
  message?: string;
  subtitle?: string;
  subtitleTwo?: string;
  /**
   * Label of the main button, which calls `onCancel`. Some sheets use this button for the action itself, such
   * as "Delete".
   */
  no_answer?: string;
  onCancel?: () => unknown;
  no_answer_testID?: string;
  cancelButtonDisabled?: boolean;
  cancelButtonLoading?: boolean;
  cancelButtonStyle?: StyleProp<ViewStyle>;
  cancelButtonTextStyle?: TextViewProps['style'];
  secondaryButton?: string;
  onSecondaryButton?: () => unknown;
  /** Label of the text link below the buttons. */
  yes_answer?: string;
  proceed?: () => unknown;
  yes_answer_testID?: string;
  yesTextStyle?: StyleProp<ViewStyle>;
  /** Whether the text link shows. */
  cancelButton?: boolean;
  /** Shows a cross that closes the sheet. */
  cross?: boolean;
  /** Called when the sheet has closed and left the screen. */
  onModalHide?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** Bottom sheet that asks for confirmation before the user leaves, deletes or starts something. */
export function CancelConfirmation(props: CancelConfirmationProps) {
  const { isModalVisible, toggleModal, onModalHide } = props;
  return (
    <BottomSheet show={isModalVisible} onClose={() => toggleModal()} accessibilityLabel={props.message}>
      <UnmountListener onHidden={() => !isModalVisible && onModalHide?.()} />
      <Question {...props} />
    </BottomSheet>
  );
}

/** Calls `onHidden` when it is unmounted, since the sheet unmounts its content once it has closed. */
function UnmountListener({ onHidden }: { onHidden: () => void }) {
  const handleUnmount = useEffectEvent(onHidden);
  useEffect(() => () => handleUnmount(), []);
  return null;
}

function Question({
  isModalVisible,
  toggleModal,
  image,
  message,
  subtitle,
  subtitleTwo,
  no_answer,
  onCancel,
  no_answer_testID,
  cancelButtonDisabled,
  cancelButtonLoading,
  cancelButtonStyle,
  cancelButtonTextStyle,
  secondaryButton,
  onSecondaryButton,
  yes_answer,
  proceed,
  yes_answer_testID,
  yesTextStyle,
  cancelButton = true,
  cross = false,
  style,
}: CancelConfirmationProps) {
  // A second tap can arrive while the sheet is closing. It must not run the action again.
  const createPressHandler =
    (action?: () => unknown, { byMainButton }: { byMainButton?: true } = {}) =>
    () => {
      if (!isModalVisible) return undefined;
      toggleModal(byMainButton);
      return action?.();
    };
  return (
    <View style={[styles.card, style]}>
      {cross && <Cross onPress={() => toggleModal()} />}
      {image}
      <View style={styles.texts}>
        <TextView fontType="Bold" fontSize="SubheadlineL" textColor="neutralDark" isHeading>
          {message}
        </TextView>
        {[subtitle, subtitleTwo].filter(Boolean).map((text) => (
          <TextView key={text} fontSize="BodyM" textColor="neutralLight">
            {text}
          </TextView>
        ))}
      </View>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={no_answer}
        disabled={cancelButtonDisabled}
        loading={cancelButtonLoading}
        testID={no_answer_testID}
        style={cancelButtonStyle}
        textProps={{ style: cancelButtonTextStyle }}
        onPress={createPressHandler(onCancel, { byMainButton: true })}
      />
      {secondaryButton ? (
        <NorvelaButton
          buttonType="SECONDARY"
          buttonSize="LARGE"
          text={secondaryButton}
          testID="btn-secondary"
          onPress={createPressHandler(onSecondaryButton)}
        />
      ) : null}
      {cancelButton && yes_answer ? (
        <NorvelaButton
          buttonType="TEXT_LINK"
          buttonSize="LARGE"
          text={yes_answer}
          testID={yes_answer_testID}
          style={yesTextStyle}
          onPress={createPressHandler(proceed)}
        />
      ) : null}
    </View>
  );
}

function Cross({ onPress }: { onPress: () => void }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  return (
    <Pressable
      testID="btn-close-modal"
      role="button"
      aria-label={t('close')}
      onPress={onPress}
      style={styles.cross}
    >
      <NorvelaSvg name="CloseCross" width={20} height={20} color={{ fill: theme.textColor.disabled }} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: 12 },
  texts: { gap: 12, marginTop: 4, marginBottom: 20 },
  cross: {
    alignSelf: 'flex-start',
    width: 44,
    height: 44,
    marginLeft: -12,
    marginBottom: -12,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
