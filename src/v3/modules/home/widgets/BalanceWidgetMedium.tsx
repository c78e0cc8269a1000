import { BottomSheet, NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';
import { useActionOperations } from '@/app/shared/operations';
import { SectionTitle } from '@/components/SectionTitle';
import { ACTIONS_DEFAULT, type HomeAction } from '@/lib/core/homeActions';
import { NorvelaCircularButton } from '../components/NorvelaCircularButton';
import { ModuleItem } from '../frame/ModuleItem';
import type { WidgetProps } from '../layout/moduleNames';

const SELECT_MODULE_OPERATIONS = 'select_module_operations';

interface OperationsConfig {
  /** The row of buttons. */
  modules: HomeAction[];
  /** The bottom sheet with all operations; titles are translation keys. */
  modal: { title: string; modules: HomeAction[] }[];
}

/** Returns the widget's settings, or the built-in ones if the server sends none. */
function getOperationsConfig(config: WidgetProps['config']): OperationsConfig {
  const actions = config?.actions;
  const hasActions = actions && !Array.isArray(actions);
  return hasActions ? (actions as OperationsConfig) : ACTIONS_DEFAULT;
}

/** Widget with buttons for the main money operations, and a bottom sheet with all of them. */
export function BalanceWidgetMedium({ config }: WidgetProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const [isSheetOpen, setSheetOpen] = useState(false);
  const { modules, modal } = getOperationsConfig(config);

  const openSheet = () => {
    logEvent(actionEvent(`${SELECT_MODULE_OPERATIONS}_more`));
    logEvent(viewEvent('HomeModalPlusSlideUp'));
    setSheetOpen(true);
  };
  return (
    <ModuleItem type="Medium">
      <Operations actions={modules} event={SELECT_MODULE_OPERATIONS} />
      <Pressable accessibilityRole="button" style={styles.more} onPress={openSheet}>
        <NorvelaSvg name="Search" width={20} height={20} color={{ fill: theme.textColor.primary }} />
        <TextView fontSize="BodyM" textColor="primary">
          {t('balance-widget-medium-search-more')}
        </TextView>
      </Pressable>
      <BottomSheet show={isSheetOpen} onClose={() => setSheetOpen(false)} isList>
        <ScrollView showsVerticalScrollIndicator={false}>
          {modal.map((section) => (
            <View key={section.title} style={styles.section}>
              <SectionTitle>{t(section.title)}</SectionTitle>
              <Operations
                actions={section.modules}
                event={`${SELECT_MODULE_OPERATIONS}_more_option`}
                onPress={() => setSheetOpen(false)}
              />
            </View>
          ))}
        </ScrollView>
      </BottomSheet>
    </ModuleItem>
  );
}

interface OperationsProps {
  actions: readonly HomeAction[];
  event: string;
  /** Called before the operation starts. */
  onPress?: () => void;
}

function Operations({ actions, event, onPress }: OperationsProps) {
  const operations = useActionOperations();
  return (
    <View style={styles.row}>
      {operations.getActionsByAction(actions).map(({ action, text, testId, iconName }) => (
        <NorvelaCircularButton
          key={action}
          text={text}
          iconName={iconName}
          testId={testId}
          onHandlePress={() => {
            onPress?.();
            logEvent(actionEvent(event, { type: action }));
            operations.onPress(action);
          }}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', rowGap: Spacing.space20V },
  more: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Spacing.space8H,
    marginTop: Spacing.space8V,
  },
  section: { gap: Spacing.space16V, marginBottom: Spacing.space24V },
});
