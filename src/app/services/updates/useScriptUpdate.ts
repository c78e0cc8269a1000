import { useEffect, useState } from 'react';
import { innerSteps } from '@/app/shared/innerSteps';
import { rootRoutes } from '@/app/shared/navigation';
import { updates } from '@/platform/updates';

/** Milliseconds in which the user reads what is going on before the application restarts. */
const BEFORE_RESTART = 2_000;
/** Milliseconds for which a download may cover the lock. On a slow line it goes on behind it. */
const PATIENCE = 20_000;

export interface ScriptUpdate {
  stage: 'none' | 'downloading' | 'installed';
  /** Of the download, from 0 to 100. */
  percent: number;
}

/** A restart takes away whatever is on the screen, so nothing but the start of the application looks for one. */
let hasLooked = false;

/** With more than one screen open, be it inside a tab, the user may be in the middle of a payment. */
const isAtWork = () => (rootRoutes()?.length ?? 0) > 1 || innerSteps() > 0;

/**
 * Brings the newest script. One that can't be had, or that somebody else has signed, leaves things as they are. One that
 * is found when the user is at work already, or that takes long, comes quietly and waits for the next start.
 */
export function useScriptUpdate(): ScriptUpdate {
  const [stage, setStage] = useState<ScriptUpdate['stage']>('none');
  const [percent, setPercent] = useState(0);

  useEffect(() => {
    if (hasLooked) return;
    hasLooked = true;
    let isQuiet: boolean | undefined;
    const timer = setTimeout(() => {
      isQuiet = true;
      setStage('none');
    }, PATIENCE);
    const synchronise = async () => {
      const isInstalled = await updates.synchronise((part) => {
        isQuiet ??= isAtWork();
        if (isQuiet) return;
        setStage('downloading');
        setPercent(Math.trunc(part * 100));
      });
      clearTimeout(timer);
      if (isQuiet) return;
      setStage(isInstalled ? 'installed' : 'none');
      if (isInstalled) setTimeout(updates.restart, BEFORE_RESTART);
    };
    synchronise().catch(() => setStage('none'));
  }, []);

  return { stage, percent };
}
