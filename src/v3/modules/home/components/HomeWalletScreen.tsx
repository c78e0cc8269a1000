import { Spacing } from '@zelto/norvela';
import { Fragment, type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { isOffered } from '@/app/shared/offeredRoutes';
import { Reminders } from '@/components/reminders/Reminders';
import { sessionRecording } from '@/platform/sessionRecording';
import { homeModuleSelector } from '@/store/selectors';
import { isAccountKnownSelector } from '@/v3/modules/balance/services/accountSelectors';
import { ModuleContainer } from '../frame/ModuleContainer';
import { ModuleItem, ModuleLoader } from '../frame/ModuleItem';
import { type DrawnRow, homeRows } from '../layout/homeRows';
import { ModuleErrorTypes } from '../layout/moduleNames';
import { DOORS, modules } from '../layout/widgetRegistry';
import { Legends } from './Legends';

const isThere = (code: string) => !DOORS[code] || isOffered(DOORS[code]);
const widgets = {
  isKnown: (code: string) => Boolean(modules[code]) && isThere(code),
  find: (code: string, size: string) => (isThere(code) ? modules[code]?.[size] : undefined),
};

interface HomeWalletScreenProps {
  refreshData: boolean;
  /** Above the first row. */
  header?: ReactNode;
  /** The server gave no layout, and none is known from before. */
  hasFailed: boolean;
  onRetry: () => void;
}

/** The home as the server lays it out. */
export function HomeWalletScreen({ refreshData, header, hasFailed, onRetry }: HomeWalletScreenProps) {
  const layout = useSelector(homeModuleSelector);
  // Before it is, everybody looks as if he had yet to validate his identity.
  const isAccountKnown = useSelector(isAccountKnownSelector);
  const rows = homeRows(layout.rows, widgets);
  const isLoading = layout.rows.length === 0;

  // What customers own is nobody else's business.
  useEffect(() => sessionRecording.stopRecording(), []);

  return (
    <View style={styles.column}>
      {isLoading && (hasFailed ? <NoLayout onRetry={onRetry} /> : <HomeLoader />)}
      {rows.map((row, index) => (
        <Fragment key={row.key}>
          {index === 0 && header}
          <Row row={row} refreshData={refreshData} />
          {index === 0 && isAccountKnown && <Reminders newHome />}
        </Fragment>
      ))}
      <Legends />
    </View>
  );
}

function Row({ row, refreshData }: { row: DrawnRow; refreshData: boolean }) {
  const isDouble = row.type === 'Double';
  return (
    <ModuleContainer type={row.type} size={row.size}>
      {row.cells.map(({ key, Widget, config, size }, index) => (
        <View key={key} style={isDouble ? [styles.beside, index > 0 && styles.gap] : styles.below}>
          <Widget refreshData={refreshData} config={config} position={row.position} size={size} />
        </View>
      ))}
    </ModuleContainer>
  );
}

function NoLayout({ onRetry }: { onRetry: () => void }) {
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

/** Of the widgets that a home usually begins with. */
const USUAL_HEIGHTS = [164, 122, 226, 290];

/** Holds the place of a home that is on its way. */
function HomeLoader() {
  return (
    <View testID="home-loader">
      {USUAL_HEIGHTS.map((height) => (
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
