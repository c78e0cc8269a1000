import { Card, Chip, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Image, StyleSheet, View } from 'react-native';
import { showValidationModal } from '@/app/shared/validationPrompt';
import { useValidationStatus } from '@/lib/core/useValidationStatus';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { gatewayGroups } from '@/store/constants/operations';
import { useAppDispatch } from '@/store/useAppDispatch';
import { getImage } from './paymentMethodLogos';

interface Method {
  gateway: string;
  /** Per cent. */
  fee?: number | null;
}

interface ButtonMethodProps<Item extends Method> {
  item: Item;
  text: string;
  text2?: string | number;
  /** Without it, the card can't be pressed. */
  onPress?: (item: Item) => void;
  /** Text in the corner of the card, instead of the gateway's own note. */
  note?: string;
  /** Hides the method. */
  disabled?: boolean;
  /** Locks the method. A press asks for the identity validation if that isn't complete. */
  shortValidated?: boolean;
  /** With `shortValidated`, a press does nothing instead of asking for the validation. */
  validationDisabled?: boolean;
}

/** Translation keys of the gateways' own notes. */
const noteKeys: Readonly<Record<string, string | undefined>> = gatewayGroups.GATEWAYS_INFO;

/** Card for choosing a payment method. */
export function ButtonMethod<Item extends Method>({
  item,
  text,
  text2,
  onPress,
  note,
  disabled = false,
  shortValidated = false,
  validationDisabled = false,
}: ButtonMethodProps<Item>) {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const { feeRate: formatFeeRate } = useMoneyFormat();
  const styles = useThemeAwareObject(createStyles);
  const validation = useValidationStatus();
  if (disabled) return null;

  const noteKey = noteKeys[item.gateway];
  const noteText = note ?? (noteKey && t(noteKey));
  const { fee } = item;
  const hasFee = fee != null && fee >= 0;

  const handlePress = () => {
    if (!shortValidated) {
      onPress?.(item);
      return;
    }
    const needsValidation = validation.isLoaded && !validation.isFullValidated;
    if (needsValidation && !validationDisabled) dispatch(showValidationModal('ButtonMethod'));
  };

  return (
    <Card
      testID={`btn-${item.gateway}`}
      onPress={onPress && handlePress}
      style={[styles.card, shortValidated && styles.locked]}
    >
      <View style={styles.corner}>
        {shortValidated && (
          <Chip status="Info" size="Medium" type="Corner" title={t('validation_short_require')} />
        )}
        {noteText && <Chip status="Info" size="Medium" type="Corner" title={noteText} />}
      </View>
      <View style={styles.circle}>
        <Image source={getImage(item.gateway)} resizeMode="contain" alt="" style={styles.logo} />
      </View>
      <View style={[styles.texts, (shortValidated || noteText) && styles.underCorner]}>
        <TextView fontSize="BodyM" fontType="Bold" textAlign="Left">
          {text}
        </TextView>
        {hasFee && (
          <TextView fontSize="BodyS" textAlign="Left">
            {`${t('fee')} ${formatFeeRate(fee)}`}
          </TextView>
        )}
        {text2 ? (
          <TextView fontSize="BodyS" textAlign="Left">
            {text2}
          </TextView>
        ) : null}
      </View>
    </Card>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    card: { flexDirection: 'row', alignItems: 'center', gap: 16, width: '100%', overflow: 'hidden' },
    locked: { backgroundColor: theme.bg.disabled },
    corner: { position: 'absolute', top: 0, right: 0, alignItems: 'flex-end', gap: 4 },
    circle: {
      alignItems: 'center',
      justifyContent: 'center',
      width: 46,
      height: 46,
      borderRadius: 23,
      overflow: 'hidden',
      backgroundColor: theme.gray[50],
    },
    logo: { width: 46, height: 46 },
    texts: { flex: 1, gap: 2 },
    underCorner: { paddingTop: 12 },
  });
