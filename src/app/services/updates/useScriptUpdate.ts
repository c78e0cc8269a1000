import { useEffect, useState } from 'react';
import { innerSteps } from '@/app/shared/innerSteps';
import { getRootRoutes } from '@/app/shared/navigation';
import { updates } from '@/platform/updates';

/** Milliseconds before the restart, in which the customer can read what is going on. */
const BEFORE_RESTART = 2_000;
/** Milliseconds for which a download may cover the screen. A slower one continues in the background. */
const PATIENCE = 20_000;

export interface ScriptUpdate {
  stage: 'none' | 'downloading' | 'installed';
  /** Progress of the download, from 0 to 100. */
  percent: number;
}

/** An update is looked for only once, at start-up, because a later restart would interrupt the customer. */
let hasLooked = false;

/** Whether the customer is past the first screen, also inside a tab, and may be making a payment. */
const isAtWork = () => (getRootRoutes()?.length ?? 0) > 1 || innerSteps() > 0;

/**
 * Downloads the newest script at start-up and restarts the application with it. If the download fails or the
 * script has a wrong signature, nothing changes. If the customer has already gone beyond the first screen, or
 * the download takes long, the new script is used from the next start on.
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
      const isInstalled = await updates.synchronise((progress) => {
        isQuiet ??= isAtWork();
        if (isQuiet) return;
        setStage('downloading');
        setPercent(Math.trunc(progress * 100));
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
