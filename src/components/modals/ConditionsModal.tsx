import { CheckBox, NorvelaModal, type NorvelaModalProps } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

interface ConditionsModalProps
  extends Pick<NorvelaModalProps, 'title' | 'subtitle' | 'onClose' | 'iconClose'> {
  isVisible: boolean;
  /** Called when the customer has accepted the conditions. */
  onPress?: () => void;
}

/** Dialog with conditions, which the customer must accept by a check box before going on. */
export function ConditionsModal({ isVisible, onPress, ...dialog }: ConditionsModalProps) {
  const { t } = useTranslation();
  const [isChecked, setChecked] = useState(false);
  return (
    <NorvelaModal
      type="News"
      show={isVisible}
      iconProps={{ iconName: 'IllustrationWarning' }}
      buttonProps={{ text: t('deposit_button_understand'), disabled: !isChecked, buttonOnPress: onPress }}
      {...dialog}
    >
      <View style={styles.line}>
        <CheckBox
          type="Large"
          defaultValue={isChecked}
          onPress={setChecked}
          text={t('understand_these_conditions')}
        />
      </View>
    </NorvelaModal>
  );
}

const styles = StyleSheet.create({
  line: { marginBottom: 24 },
});
