import { NorvelaSvg } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet } from 'react-native';

/** Close button in the top right corner of a notice. */
export function CloseIconButton({ color, onPress }: { color: string; onPress: () => void }) {
  const { t } = useTranslation();
  return (
    <Pressable role="button" aria-label={t('close')} onPress={onPress} style={styles.cross}>
      <NorvelaSvg name="CloseCross" width={14} height={14} color={{ fill: color }} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  cross: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
