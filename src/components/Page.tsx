import {
  DialogsAllowed,
  Loader,
  leaveFieldsOf,
  Spacing,
  type Theme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { type ComponentRef, memo, type ReactNode, use, useEffect, useRef } from 'react';
import { StyleSheet, type View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { ClosedNotice } from './ClosedNotice';
import type { MissingProps } from './Missing';
import { Unloaded } from './Unloaded';

interface PageProps extends Partial<MissingProps> {
  children?: ReactNode;
  /** For lists with margins of their own. */
  isFlush?: boolean;
  /** Holds a page, or another screen's frame, and has nothing of its own. */
  isFrame?: boolean;
}

/**
 * The room under a screen's header: the theme's ground with the usual margins. While something that it shows is `Missing`, what
 * it has drawn stays as it was, out of sight, with whatever was typed or chosen there.
 */
export function Page({ children, isFlush = false, isFrame = false, ...missing }: PageProps) {
  const styles = useThemeAwareObject(createStyles);
  const areDialogsAllowed = use(DialogsAllowed);
  const isMissing = missing.state !== undefined;
  const place = useRef<ComponentRef<typeof View>>(null);
  useEffect(() => {
    if (isMissing) leaveFieldsOf(place.current);
  }, [isMissing]);
  return (
    <>
      <SafeAreaView
        ref={place}
        edges={isFrame ? [] : ['bottom']}
        style={[styles.page, (isFlush || isFrame) && styles.flush, isMissing && styles.away]}
      >
        <DialogsAllowed value={areDialogsAllowed && !isMissing}>
          <Drawn isMissing={isMissing}>{children}</Drawn>
        </DialogsAllowed>
      </SafeAreaView>
      {isMissing && (
        <SafeAreaView edges={['bottom']} style={styles.page}>
          <Instead {...missing} />
        </SafeAreaView>
      )}
    </>
  );
}

/** What is said where something is missing. */
function Instead({ state, retry, reason, wayOn }: Partial<MissingProps>) {
  if (state === 'failed' && reason) return <ClosedNotice text={reason} wayOn={wayOn} />;
  return state === 'failed' && retry ? <Unloaded onRetry={retry} /> : <Loader />;
}

/** Stays as it was last drawn while there is nothing to draw it of. */
const Drawn = memo(
  ({ children }: { isMissing: boolean; children: ReactNode }) => children,
  (_before, { isMissing }) => isMissing,
);

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    page: {
      flex: 1,
      backgroundColor: theme.bg.base,
      paddingHorizontal: Spacing.space20H,
      paddingBottom: Spacing.space16V,
    },
    flush: { paddingHorizontal: 0, paddingBottom: 0 },
    away: { display: 'none' },
  });
