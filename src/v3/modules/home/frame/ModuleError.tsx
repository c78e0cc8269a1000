import {
  type ButtonSize,
  type ButtonType,
  type FontSizeName,
  type FontTypeName,
  NorvelaButton,
  NorvelaSvg,
  type NorvelaSvgName,
  Spacing,
  TextView,
} from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { ModuleItemType } from './ModuleItem';

interface ErrorLayout {
  arrangement: 'beside' | 'stacked' | 'left';
  imageSize: number;
  text: { fontSize: FontSizeName; fontType: FontTypeName };
  button: { buttonType: ButtonType; buttonSize: ButtonSize };
}

const medium: ErrorLayout = {
  arrangement: 'beside',
  imageSize: 100,
  text: { fontSize: 'SubheadlineM', fontType: 'Medium' },
  button: { buttonType: 'SECONDARY', buttonSize: 'MEDIUM' },
};
const large: ErrorLayout = {
  arrangement: 'stacked',
  imageSize: 100,
  text: { fontSize: 'SubheadlineM', fontType: 'Bold' },
  button: { buttonType: 'SECONDARY', buttonSize: 'LARGE' },
};
const small: ErrorLayout = {
  arrangement: 'left',
  imageSize: 40,
  text: { fontSize: 'BodyM', fontType: 'Regular' },
  button: { buttonType: 'TEXT_LINK', buttonSize: 'SMALL' },
};
const LAYOUTS: Partial<Record<ModuleItemType, ErrorLayout>> = { Large: large, Small: small };

interface ModuleErrorProps {
  size: ModuleItemType;
  /** If undefined, the error has no button. */
  onPressRetrieve?: () => void;
  nameIcon?: NorvelaSvgName;
  /** Translated. */
  title?: string;
  buttonText?: string;
  testID?: string;
}

/** Replaces a widget's content if it is empty or couldn't be loaded, with a button to retry or continue. */
export function ModuleError({
  size,
  onPressRetrieve,
  nameIcon = 'IllustrationWarning',
  title,
  buttonText,
  testID = 'module-error-button',
}: ModuleErrorProps) {
  const { t } = useTranslation();
  const { arrangement, imageSize, text, button } = LAYOUTS[size] ?? medium;
  return (
    <View style={styles[arrangement]}>
      <NorvelaSvg name={nameIcon} width={imageSize} height={imageSize} />
      <View style={arrangement === 'beside' ? styles.body : styles.stackedBody}>
        <TextView textAlign={arrangement === 'stacked' ? 'Center' : 'Left'} {...text}>
          {title ?? t('modular_home_module_error_text')}
        </TextView>
        {onPressRetrieve && (
          <NorvelaButton
            {...button}
            text={buttonText ?? t('retry')}
            onPress={onPressRetrieve}
            testID={testID}
          />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  beside: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space16H },
  stacked: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: Spacing.space8V },
  left: { alignItems: 'flex-start', gap: Spacing.space4V },
  body: { flex: 1, gap: Spacing.space12V, alignItems: 'flex-start' },
  stackedBody: { gap: Spacing.space8V },
});
