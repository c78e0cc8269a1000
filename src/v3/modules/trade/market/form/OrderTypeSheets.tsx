import {
  BottomSheet,
  NorvelaButton,
  NorvelaSvg,
  NorvelaTag,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useState } from 'react';
import { Trans, useTranslation } from 'react-i18next';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { ZeltoSvgIcon } from '@/components/ZeltoSvgIcon';
import { openURL } from '@/platform/openURL';
import { type OrderTypeOption, useGetArticleByCountry, useTypeOrders, whichTypeOrderIs } from './orderTypes';

interface SheetProps {
  show: boolean;
  onClose: () => void;
}

interface SelectTypeProps extends SheetProps {
  selectedOrderType: OrderTypeOption;
  handleSelectOrderType: (option: OrderTypeOption) => void;
}

export function BottomSheetSelectTypeOrder({
  show,
  onClose,
  selectedOrderType,
  handleSelectOrderType,
}: SelectTypeProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const { orderOptions } = useTypeOrders();
  return (
    <BottomSheet show={show} onClose={onClose} title={t('zeltotrade_select_type_order_title')}>
      <View role="radiogroup">
        {orderOptions.map((option) => {
          const isSelected = option.id === selectedOrderType.id;
          return (
            <Pressable
              key={option.id}
              role="radio"
              aria-checked={isSelected}
              testID={`order-type-${option.id}`}
              onPress={() => handleSelectOrderType(option)}
              style={({ pressed }) => [styles.option, pressed && layout.pressed]}
            >
              <TextView fontSize="SubheadlineM" fontType="Medium" textAlign="Left" style={layout.grows}>
                {t(option.label)}
              </TextView>
              {isSelected && (
                <NorvelaSvg
                  name="CheckCircle"
                  width={20}
                  height={20}
                  color={{ fill: theme.textColor.primary }}
                />
              )}
            </Pressable>
          );
        })}
      </View>
    </BottomSheet>
  );
}

/** Bottom sheet that explains the order types. Selecting a type in it doesn't change the order. */
export function BottomSheetEducativeInfo({
  show,
  onClose,
  typeOrder,
}: SheetProps & { typeOrder: OrderTypeOption }) {
  const { t } = useTranslation();
  return (
    <BottomSheet show={show} onClose={onClose} title={t('zeltotrade_confirmation_order_type_order')}>
      {show && <Explanations initialType={typeOrder} />}
    </BottomSheet>
  );
}

function Explanations({ initialType }: { initialType: OrderTypeOption }) {
  const { t, i18n } = useTranslation();
  const { orderOptions } = useTypeOrders();
  const [explainedType, setExplainedType] = useState(initialType);
  const article = useGetArticleByCountry(explainedType.id);
  const { title, text, graphic } = whichTypeOrderIs[explainedType.id];
  return (
    <View style={layout.explanation}>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={layout.tagRow}
        contentContainerStyle={layout.tags}
      >
        {orderOptions.map((option) => (
          <NorvelaTag
            key={option.id}
            type="Default"
            text={t(option.label)}
            status={option.id === explainedType.id}
            onPress={() => setExplainedType(option)}
          />
        ))}
      </ScrollView>
      <View style={layout.graphic}>
        <ZeltoSvgIcon name={graphic[i18n.language.slice(0, 2)] ?? ''} />
      </View>
      <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
        {t(title)}
      </TextView>
      <TextView fontSize="BodyM" textAlign="Left" textColor="neutralDark" style={layout.text}>
        <Trans i18nKey={text} components={{ strong: <Strong /> }} />
      </TextView>
      {article && (
        <NorvelaButton
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('zeltotrade_delisting_know_more')}
          onPress={() => {
            openURL(article).catch(() => undefined);
          }}
        />
      )}
    </View>
  );
}

const Strong = ({ children }: { children?: React.ReactNode }) => (
  <TextView fontSize="BodyM" fontType="Bold" textAlign="Left" textColor="neutralDark">
    {children}
  </TextView>
);

export function BottomSheetFillOrKill({ show, onClose }: SheetProps) {
  const { t } = useTranslation();
  return (
    <BottomSheet show={show} onClose={onClose} title={t('zeltotrade_fill_or_kill')}>
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" style={layout.fillOrKill}>
        {t('zeltotrade_fill_or_kill_modal_description')}
      </TextView>
    </BottomSheet>
  );
}

const layout = StyleSheet.create({
  grows: { flex: 1 },
  pressed: { opacity: 0.6 },
  explanation: { gap: Spacing.space12V, paddingBottom: Spacing.space12V },
  /** Extends to the edges of the bottom sheet. */
  tagRow: { flexGrow: 0, marginHorizontal: -Spacing.space24H },
  tags: { gap: 8, paddingHorizontal: Spacing.space24H },
  graphic: { alignItems: 'center' },
  text: { lineHeight: 22 },
  fillOrKill: { marginBottom: Spacing.space12V, lineHeight: 22 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    option: {
      flexDirection: 'row',
      alignItems: 'center',
      minHeight: 56,
      borderBottomWidth: 1,
      borderBottomColor: theme.stroke.neutralLighter,
    },
  });
