import { BaseModal, NorvelaButton, Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { BackX } from '@/components/HeaderControls';
import { LoadError } from '@/components/LoadError';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import { currenciesSelector } from '@/store/selectors';
import { actionLabelKeys } from '../actionLabels';
import type { ActivityFilters } from '../useActivityTransactions';

interface ModalFilterProps {
  visible: boolean;
  filters: ActivityFilters;
  canChangeCurrency: boolean;
  setFilters: (filters: ActivityFilters) => void;
  onClose: () => void;
}

/**
 * Full-screen dialog that filters the transactions by currency and type. Choices apply only after a press on
 * "Apply"; until then they are kept, even if the dialog is closed.
 */
export function ModalFilter({ visible, ...content }: ModalFilterProps) {
  const { t } = useTranslation();
  const [selected, setSelected] = useState(content.filters);
  return (
    <BaseModal
      visible={visible}
      onClose={content.onClose}
      placement="screen"
      accessibilityLabel={t('filters')}
    >
      <Choices {...content} selected={selected} setSelected={setSelected} />
    </BaseModal>
  );
}

interface ChoicesProps extends Omit<ModalFilterProps, 'visible' | 'filters'> {
  selected: ActivityFilters;
  setSelected: (filters: ActivityFilters) => void;
}

function Choices({ selected, setSelected, canChangeCurrency, setFilters, onClose }: ChoicesProps) {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const currencies = useSelector(currenciesSelector);
  const { state, retry } = useResources(resources.currencies);
  const choose = (filter: keyof ActivityFilters, value: string) =>
    setSelected({ ...selected, [filter]: selected[filter] === value ? undefined : value });

  return (
    <SafeAreaView style={styles.screen}>
      <View style={styles.head}>
        <BackX onPress={onClose} style={styles.close} />
        <NorvelaButton
          buttonType="TEXT_LINK"
          buttonSize="LARGE"
          text={t('apply')}
          onPress={() => {
            setFilters(selected);
            onClose();
          }}
        />
      </View>
      <ScrollView contentContainerStyle={styles.content}>
        <TextView fontSize="HeadlineL" fontType="Bold" textAlign="Left" isHeading>
          {t('filters')}
        </TextView>
        {canChangeCurrency && (
          <>
            <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
              {t('currencies')}
            </TextView>
            {state === 'error' && <LoadError onRetry={retry} />}
            <View style={styles.coins}>
              {currencies.map(({ ticker }) => (
                <Pressable
                  key={ticker}
                  role="checkbox"
                  aria-checked={selected.currency === ticker}
                  aria-label={ticker}
                  onPress={() => choose('currency', ticker)}
                  style={styles.coin}
                >
                  <View style={[styles.ring, selected.currency === ticker && styles.chosenRing]}>
                    <CachedCoinImage currency={ticker} width={32} height={32} />
                  </View>
                  <TextView
                    fontSize="BodyS"
                    fontType={selected.currency === ticker ? 'Bold' : 'Regular'}
                    textColor={selected.currency === ticker ? 'primary' : 'neutralDarker'}
                  >
                    {ticker}
                  </TextView>
                </Pressable>
              ))}
            </View>
          </>
        )}
        <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
          {t('type_of_txn')}
        </TextView>
        <View style={styles.types}>
          {Object.entries(actionLabelKeys).map(([action, labelKey]) => (
            <Pressable
              key={action}
              role="checkbox"
              aria-checked={selected.action === action}
              onPress={() => choose('action', action)}
              style={[styles.type, selected.action === action && styles.chosenType]}
            >
              <TextView
                fontSize="BodyS"
                fontType={selected.action === action ? 'Bold' : 'Regular'}
                textColor={selected.action === action ? 'primaryDark' : 'neutralLight'}
                nativeProps={{ numberOfLines: 1 }}
              >
                {t(labelKey).toUpperCase()}
              </TextView>
            </Pressable>
          ))}
        </View>
      </ScrollView>
    </SafeAreaView>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: theme.bg.base, paddingHorizontal: Spacing.space20H },
    head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 56 },
    close: { marginLeft: -10 },
    content: { gap: Spacing.space16V, paddingBottom: Spacing.space24V },
    types: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
    type: {
      width: '31%',
      flexGrow: 1,
      minHeight: 44,
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: 8,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: theme.stroke.neutralLighter,
    },
    chosenType: { borderColor: theme.stroke.primary, backgroundColor: theme.bg.primaryLightest },
    coins: { flexDirection: 'row', flexWrap: 'wrap' },
    coin: { width: '20%', alignItems: 'center', gap: 4, paddingVertical: 8 },
    ring: { padding: 3, borderWidth: 2, borderRadius: 22, borderColor: theme.transparent },
    chosenRing: { borderColor: theme.stroke.primary },
  });
