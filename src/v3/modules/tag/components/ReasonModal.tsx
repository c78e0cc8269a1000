import { BottomSheet, Input, NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

const MAX_LENGTH = 35;

interface ReasonModalProps {
  isVisible: boolean;
  toggleModal: () => void;
  reason: string;
  setReason: (reason: string) => void;
}

/** Bottom sheet for the message that goes with a transfer. Only the button "Done" applies the text. */
export function ReasonModal({ isVisible, toggleModal, reason, setReason }: ReasonModalProps) {
  const { t } = useTranslation();
  const [text, setText] = useState(reason);
  return (
    <BottomSheet show={isVisible} onClose={toggleModal} title={t('zelto_tag_reason_modal_title')}>
      <View style={styles.sheet}>
        <Input
          accessibilityLabel={t('zelto_tag_reason_modal_title')}
          testID="input-tag-reason"
          onChangeText={setText}
          textInputProps={{ value: text, maxLength: MAX_LENGTH, autoFocus: true }}
        />
        <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Right">
          {`${text.length}/${t('zelto_tag_reason_modal_max_characters', { max_chars: MAX_LENGTH })}`}
        </TextView>
        <NorvelaButton
          buttonType="SECONDARY"
          buttonSize="MEDIUM"
          text={t('zelto_tag_reason_modal_button')}
          testID="btn-tag-input-reason-modal"
          onPress={() => {
            setReason(text);
            toggleModal();
          }}
        />
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({ sheet: { gap: Spacing.space16V, paddingBottom: Spacing.space16V } });
