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
 * Full-screen dialog that filters the transactions by currency and type. The selected filters apply only
 * after a press on "Apply". Until then they stay selected, even if the dialog is closed.
 */
export function ModalFilter({ visible, filters, canChangeCurrency, setFilters, onClose }: ModalFilterProps) {
  const { t } = useTranslation();
  const [selected, setSelected] = useState(filters);
  return (
    <BaseModal visible={visible} onClose={onClose} placement="screen" accessibilityLabel={t('filters')}>
      <FilterForm
        selected={selected}
        setSelected={setSelected}
        canChangeCurrency={canChangeCurrency}
        setFilters={setFilters}
        onClose={onClose}
      />
    </BaseModal>
  );
}

interface FilterFormProps extends Omit<ModalFilterProps, 'visible' | 'filters'> {
  selected: ActivityFilters;
  setSelected: (filters: ActivityFilters) => void;
}

function FilterForm({ selected, setSelected, canChangeCurrency, setFilters, onClose }: FilterFormProps) {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const currencies = useSelector(currenciesSelector);
  const { state, retry } = useResources(resources.currencies);

  const toggleFilter = (name: keyof ActivityFilters, value: string) => {
    const isSelected = selected[name] === value;
    setSelected({ ...selected, [name]: isSelected ? undefined : value });
  };
  const handleApply = () => {
    setFilters(selected);
    onClose();
  };

  return (
    <SafeAreaView style={styles.screen}>
      <View style={styles.head}>
        <BackX onPress={onClose} style={styles.close} />
        <NorvelaButton buttonType="TEXT_LINK" buttonSize="LARGE" text={t('apply')} onPress={handleApply} />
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
              {currencies.map(({ ticker }) => {
                const isSelected = selected.currency === ticker;
                return (
                  <Pressable
                    key={ticker}
                    role="checkbox"
                    aria-checked={isSelected}
                    aria-label={ticker}
                    onPress={() => toggleFilter('currency', ticker)}
                    style={styles.coin}
                  >
                    <View style={[styles.ring, isSelected && styles.selectedRing]}>
                      <CachedCoinImage currency={ticker} width={32} height={32} />
                    </View>
                    <TextView
                      fontSize="BodyS"
                      fontType={isSelected ? 'Bold' : 'Regular'}
                      textColor={isSelected ? 'primary' : 'neutralDarker'}
                    >
                      {ticker}
                    </TextView>
                  </Pressable>
                );
              })}
            </View>
          </>
        )}
        <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
          {t('type_of_txn')}
        </TextView>
        <View style={styles.types}>
          {Object.entries(actionLabelKeys).map(([action, labelKey]) => {
            const isSelected = selected.action === action;
            return (
              <Pressable
                key={action}
                role="checkbox"
                aria-checked={isSelected}
                onPress={() => toggleFilter('action', action)}
                style={[styles.type, isSelected && styles.selectedType]}
              >
                <TextView
                  fontSize="BodyS"
                  fontType={isSelected ? 'Bold' : 'Regular'}
                  textColor={isSelected ? 'primaryDark' : 'neutralLight'}
                  nativeProps={{ numberOfLines: 1 }}
                >
                  {t(labelKey).toUpperCase()}
                </TextView>
              </Pressable>
            );
          })}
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
    selectedType: { borderColor: theme.stroke.primary, backgroundColor: theme.bg.primaryLightest },
    coins: { flexDirection: 'row', flexWrap: 'wrap' },
    coin: { width: '20%', alignItems: 'center', gap: 4, paddingVertical: 8 },
    ring: { padding: 3, borderWidth: 2, borderRadius: 22, borderColor: theme.transparent },
    selectedRing: { borderColor: theme.stroke.primary },
  });
