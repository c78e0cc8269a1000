import { Card, Chip, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Image, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { showValidationModal } from '@/app/shared/validationPrompt';
import { useValidationStatus } from '@/lib/core/useValidationStatus';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { gatewayGroups } from '@/store/constants/operations';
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
  mark?: string;
  /** Hides the method. */
  disabled?: boolean;
  /** Locked until the identity validation is complete. */
  shortValidated?: boolean;
  /** With `shortValidated`, a press does nothing instead of asking for the validation. */
  validationDisabled?: boolean;
}

const notes: Readonly<Record<string, string | undefined>> = gatewayGroups.GATEWAYS_INFO;

/** Card for choosing a payment method. */
export function ButtonMethod<Item extends Method>({
  item,
  text,
  text2,
  onPress,
  mark,
  disabled = false,
  shortValidated = false,
  validationDisabled = false,
}: ButtonMethodProps<Item>) {
  const { t } = useTranslation();
  const dispatch = useDispatch();
  const { feeRate } = useMoneyFormat();
  const styles = useThemeAwareObject(createStyles);
  const passed = useValidationStatus();
  if (disabled) return null;

  const press = () => {
    if (!shortValidated) onPress?.(item);
    else if (!validationDisabled && passed.isLoaded && !passed.isFullValidated)
      dispatch(showValidationModal('ButtonMethod'));
  };
  const knownNote = notes[item.gateway];
  const note = mark ?? (knownNote && t(knownNote));
  const fee = item.fee ?? -1;
  return (
    <Card
      testID={`btn-${item.gateway}`}
      onPress={onPress && press}
      style={[styles.card, shortValidated && styles.locked]}
    >
      <View style={styles.corner}>
        {shortValidated && (
          <Chip status="Info" size="Medium" type="Corner" title={t('validation_short_require')} />
        )}
        {note && <Chip status="Info" size="Medium" type="Corner" title={note} />}
      </View>
      <View style={styles.circle}>
        <Image source={getImage(item.gateway)} resizeMode="contain" alt="" style={styles.logo} />
      </View>
      <View style={[styles.texts, (shortValidated || note) && styles.underCorner]}>
        <TextView fontSize="BodyM" fontType="Bold" textAlign="Left">
          {text}
        </TextView>
        {fee >= 0 && (
          <TextView fontSize="BodyS" textAlign="Left">
            {`${t('fee')} ${feeRate(fee)}`}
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
