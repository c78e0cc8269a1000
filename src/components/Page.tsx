import {
  blurFieldsIn,
  DialogsAllowedContext,
  Loader,
  Spacing,
  type Theme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { type ComponentRef, memo, type ReactNode, use, useEffect, useRef } from 'react';
import { StyleSheet, type View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { LoadError } from './LoadError';
import type { LoadingOrErrorProps } from './LoadingOrError';
import { UnavailableNotice } from './UnavailableNotice';

interface PageProps extends Partial<LoadingOrErrorProps> {
  children?: ReactNode;
  /** No margins, for lists that have their own. */
  hasNoMargins?: boolean;
  /** No margins and no safe area, for a page that only wraps another page or another screen's frame. */
  isFrame?: boolean;
}

/**
 * The area under a screen's header, with the theme's background and the usual margins. While some of its data
 * is missing (see `LoadingOrError`), the content is hidden but stays mounted, so that typed text and choices
 * aren't lost.
 */
export function Page({ children, hasNoMargins = false, isFrame = false, ...loadState }: PageProps) {
  const styles = useThemeAwareObject(createStyles);
  const areDialogsAllowed = use(DialogsAllowedContext);
  const isMissing = loadState.state !== undefined;
  const pageRef = useRef<ComponentRef<typeof View>>(null);

  // A focused field would keep the keyboard open over the hidden content.
  useEffect(() => {
    if (isMissing) blurFieldsIn(pageRef.current);
  }, [isMissing]);

  return (
    <>
      <SafeAreaView
        ref={pageRef}
        edges={isFrame ? [] : ['bottom']}
        style={[styles.page, (hasNoMargins || isFrame) && styles.flush, isMissing && styles.away]}
      >
        <DialogsAllowedContext value={areDialogsAllowed && !isMissing}>
          <FrozenWhileMissing isMissing={isMissing}>{children}</FrozenWhileMissing>
        </DialogsAllowedContext>
      </SafeAreaView>
      {isMissing && (
        <SafeAreaView edges={['bottom']} style={styles.page}>
          <LoadingOrErrorContent {...loadState} />
        </SafeAreaView>
      )}
    </>
  );
}

/** Shown while data is missing: a loader, the offer to retry, or the reason why there is no data. */
function LoadingOrErrorContent({ state, retry, reason, alternative }: Partial<LoadingOrErrorProps>) {
  if (state === 'error' && reason) return <UnavailableNotice text={reason} alternative={alternative} />;
  if (state === 'error' && retry) return <LoadError onRetry={retry} />;
  return <Loader />;
}

/** Keeps the content as it was last rendered: `memo` doesn't render again if the comparison returns true. */
const FrozenWhileMissing = memo(
  ({ children }: { isMissing: boolean; children: ReactNode }) => children,
  (_previousProps, { isMissing }) => isMissing,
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
