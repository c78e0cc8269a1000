import { TextView, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { DownChevron } from '@/assets/drawings/controls';
import type { PreviewControls, SelectorRecord } from './selectorRecord';

type SelectorPreviewProps = Pick<SelectorRecord, 'label' | 'text' | 'image'> & PreviewControls;

/** Button with the chosen record and a chevron, which opens the selector's list. */
export function SelectorPreview({
  label = '',
  text = '',
  image,
  onPress,
  disabled = false,
  previewStyle,
  contentStyles,
}: SelectorPreviewProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const lineColor = disabled ? theme.stroke.neutralLighter : theme.stroke.neutralDark;
  const displayText = label || text;
  return (
    <Pressable
      testID="btn-preview"
      role="button"
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.row,
        previewStyle ?? [styles.line, { borderBottomColor: lineColor }],
        pressed && styles.pressed,
      ]}
    >
      <View style={[styles.content, contentStyles]}>
        {image}
        <TextView
          fontSize="Sm"
          textAlign="Left"
          textColor={disabled || !displayText ? 'disabled' : 'neutralLight'}
          style={styles.text}
        >
          {displayText || t('selector_preview_select')}
        </TextView>
      </View>
      <DownChevron fill={lineColor} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  line: { width: '100%', minHeight: 44, borderBottomWidth: 1 },
  pressed: { opacity: 0.5 },
  content: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { flexShrink: 1 },
});
