import { Spacing } from '@zelto/norvela';
import { Fragment, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { Reminders } from '@/components/reminders/Reminders';
import { homeModuleSelector, isAccountLoadedSelector } from '@/store/selectors';
import { ModuleContainer } from '../frame/ModuleContainer';
import { ModuleItem, ModuleLoader } from '../frame/ModuleItem';
import { WidgetBoundary } from '../frame/WidgetBoundary';
import { FALLBACK_LAYOUT } from '../layout/homeLayout';
import { getHomeRows, type WidgetRow } from '../layout/homeRows';
import { ModuleErrorTypes } from '../layout/moduleNames';
import { modules, REQUIRED_SCREENS } from '../layout/widgetRegistry';
import { Legends } from './Legends';

function isWidgetAvailable(code: string): boolean {
  const requiredScreen = REQUIRED_SCREENS[code];
  return !requiredScreen || isScreenAvailable(requiredScreen);
}

const widgets = {
  isKnown: (code: string) => Boolean(modules[code]) && isWidgetAvailable(code),
  find: (code: string, size: string) => (isWidgetAvailable(code) ? modules[code]?.[size] : undefined),
};

/**
 * State of the server's layout. `late` means that it is taking long to load. With `late` and `error`, the
 * home screen shows `FALLBACK_LAYOUT`.
 */
export type LayoutState = 'loading' | 'late' | 'error';

interface HomeWalletScreenProps {
  refreshData: boolean;
  /** Shown above the first row. */
  header?: ReactNode;
  /** Ignored once there is a layout. */
  layoutState: LayoutState;
  onRetry: () => void;
}

/** The widgets of the home screen, in the server's layout. */
export function HomeWalletScreen({ refreshData, header, layoutState, onRetry }: HomeWalletScreenProps) {
  const layout = useSelector(homeModuleSelector);
  // Reminders wait for the account. Without it, one from the back end could take the place of a more important
  // one about the account.
  const isAccountLoaded = useSelector(isAccountLoadedSelector);

  const layoutRows = getHomeRows(layout.rows, widgets);
  const hasNoWidgets = layoutRows.length === 0;
  // A layout that contains only unknown widgets counts as an error.
  const state = layout.rows.length > 0 ? 'error' : layoutState;
  const usesFallback = hasNoWidgets && state !== 'loading';
  const rows = usesFallback ? getHomeRows(FALLBACK_LAYOUT, widgets) : layoutRows;

  return (
    <View style={styles.column}>
      {rows.map((row, index) => (
        <Fragment key={row.key}>
          {index === 0 && header}
          <Row row={row} refreshData={refreshData} />
          {index === 0 && isAccountLoaded && <Reminders newHome />}
        </Fragment>
      ))}
      {hasNoWidgets && state === 'error' && <LayoutError onRetry={onRetry} />}
      {hasNoWidgets && state !== 'error' && <HomeLoader shown={rows.length} />}
      <Legends />
    </View>
  );
}

function Row({ row, refreshData }: { row: WidgetRow; refreshData: boolean }) {
  const isDouble = row.type === 'Double';
  return (
    <ModuleContainer type={row.type} size={row.size}>
      {row.cells.map(({ key, Widget, config, size }, index) => (
        <View key={key} style={isDouble ? [styles.beside, index > 0 && styles.gap] : styles.below}>
          <WidgetBoundary>
            <Widget refreshData={refreshData} config={config} position={row.position} size={size} />
          </WidgetBoundary>
        </View>
      ))}
    </ModuleContainer>
  );
}

function LayoutError({ onRetry }: { onRetry: () => void }) {
  return (
    <ModuleContainer type="Single" size="large">
      <ModuleItem
        type="Large"
        error={{
          showError: true,
          onPressRetrieve: onRetry,
          eventParams: { moduleName: 'home', errorType: ModuleErrorTypes.Backend },
        }}
      />
    </ModuleContainer>
  );
}

/** Heights of the widgets that usually come first on the home screen. */
const PLACEHOLDER_HEIGHTS = [178, 122, 226, 290];

/** Placeholders for widgets that are still loading. `shown` is the number of rows that are already there. */
function HomeLoader({ shown }: { shown: number }) {
  return (
    <View testID="home-loader">
      {PLACEHOLDER_HEIGHTS.slice(shown).map((height) => (
        <View key={height} style={styles.placeholder}>
          <ModuleLoader style={{ height, width: '100%' }} />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { width: '100%', paddingHorizontal: Spacing.space24H, paddingBottom: Spacing.space16V },
  beside: { flex: 1 },
  gap: { marginLeft: 16 },
  below: { flexGrow: 1 },
  placeholder: { marginTop: Spacing.space16V },
});
