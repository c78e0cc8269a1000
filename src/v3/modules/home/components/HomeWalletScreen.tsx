import { Spacing } from '@zelto/norvela';
import { Fragment, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { Reminders } from '@/components/reminders/Reminders';
import { homeModuleSelector, isAccountLoadedSelector } from '@/store/selectors';
import { ModuleContainer } from '../frame/ModuleContainer';
import { ModuleItem } from '../frame/ModuleItem';
import { WidgetBoundary } from '../frame/WidgetBoundary';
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

/** State of the server's layout. */
export type LayoutState = 'loading' | 'error';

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

  const rows = getHomeRows(layout.rows, widgets);
  const hasNoWidgets = rows.length === 0;
  // If the layout has only widgets that this version doesn't know, no other layout is on its way.
  const canRetry = layoutState === 'error' || layout.rows.length > 0;

  return (
    <View style={styles.column}>
      {rows.map((row, index) => (
        <Fragment key={row.key}>
          {index === 0 && header}
          <Row row={row} refreshData={refreshData} />
          {index === 0 && isAccountLoaded && <Reminders newHome />}
        </Fragment>
      ))}
      {hasNoWidgets && (canRetry ? <LayoutError onRetry={onRetry} /> : <HomeLoader />)}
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

const PLACEHOLDERS = Array.from({ length: 7 }, (_, index) => index);

/** Placeholder until there is a layout. */
function HomeLoader() {
  return (
    <View testID="home-loader">
      {PLACEHOLDERS.map((index) => (
        <ModuleContainer key={index} type="Single" size="banner">
          <ModuleItem type="Banner" isLoading />
        </ModuleContainer>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { width: '100%', paddingHorizontal: Spacing.space24H, paddingBottom: Spacing.space16V },
  beside: { flex: 1 },
  gap: { marginLeft: 16 },
  below: { flexGrow: 1 },
});
