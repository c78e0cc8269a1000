import {
  BottomSheet,
  Chip,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import {
  type CurrencyNetwork,
  type Direction,
  isNetworkUnavailable,
  networkName,
} from '@/money/addresses/networks';
import { NetworkIcon } from './NetworkIcon';

const ICON_SIZE = 32;

interface NetworkSheetProps {
  isVisible: boolean;
  networks: readonly CurrencyNetwork[];
  /** The chosen network's code. */
  selected: string | undefined;
  /** Whether the coins are to be sent or received. */
  direction: Direction;
  onSelect: (code: string) => void;
  onClose: () => void;
  /** Text below a network's name, such as its fee. */
  detailOf?: (network: CurrencyNetwork) => string | undefined;
}

/** Bottom sheet in which the customer chooses the network for sending or receiving coins. */
export function NetworkSheet({
  isVisible,
  networks,
  selected,
  direction,
  onSelect,
  onClose,
  detailOf,
}: NetworkSheetProps) {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const title = t('receive_select_network');
  return (
    <BottomSheet show={isVisible} onClose={onClose} isList title={title}>
      <ScrollView
        style={styles.list}
        contentContainerStyle={styles.rows}
        showsVerticalScrollIndicator={false}
      >
        {networks.map((currencyNetwork) => {
          const { code, name } = currencyNetwork.network;
          const isUnavailable = isNetworkUnavailable(currencyNetwork, direction);
          const isSelected = code === selected;
          const detail = detailOf?.(currencyNetwork);
          return (
            <Pressable
              key={code}
              testID={`btn-${name}`}
              role="radio"
              aria-checked={isSelected}
              aria-disabled={isUnavailable}
              disabled={isUnavailable}
              onPress={() => onSelect(code)}
              style={({ pressed }) => [styles.row, isSelected && styles.selected, pressed && styles.pressed]}
            >
              <NetworkIcon of={currencyNetwork} size={ICON_SIZE} isFaded={isUnavailable} />
              <View style={styles.texts}>
                <TextView
                  fontSize="SubheadlineM"
                  fontType="Bold"
                  textAlign="Left"
                  textColor={isUnavailable ? 'neutralLight' : 'neutralDark'}
                  nativeProps={{ numberOfLines: 1 }}
                >
                  {networkName(currencyNetwork)}
                </TextView>
                {detail ? (
                  <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
                    {detail}
                  </TextView>
                ) : null}
                {isUnavailable && (
                  <Chip
                    size="Xsmall"
                    status="Pending"
                    title={t('send_crypto_chip_network_temporary_disabled')}
                    style={styles.chip}
                  />
                )}
              </View>
            </Pressable>
          );
        })}
        {networks.length === 0 && (
          <View style={styles.empty}>
            <NorvelaSvg name="IllustrationError" width={120} height={120} />
            <TextView fontSize="SubheadlineM" fontType="Bold">
              {t('error_handler_title')}
            </TextView>
            <TextView fontSize="BodyM" textColor="neutralLight">
              {t('error_handler_subtitle')}
            </TextView>
          </View>
        )}
      </ScrollView>
    </BottomSheet>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    list: { flexGrow: 0 },
    rows: { gap: Spacing.space8V, paddingBottom: Spacing.space8V },
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: Spacing.space12H,
      minHeight: 64,
      padding: Spacing.space12H,
      borderWidth: 1,
      borderRadius: 14,
      borderColor: theme.stroke.neutralLighter,
    },
    selected: { borderColor: theme.stroke.primary, backgroundColor: theme.bg.primaryLightest },
    pressed: { opacity: 0.6 },
    texts: { flex: 1, gap: 2 },
    chip: { alignSelf: 'flex-start', marginTop: 4 },
    empty: { alignItems: 'center', gap: Spacing.space8V },
  });
