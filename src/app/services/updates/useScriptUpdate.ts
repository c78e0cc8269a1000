import { useEffect, useState } from 'react';
import { getPendingLink } from '@/app/links/pendingLink';
import { getInnerStepCount } from '@/app/shared/innerSteps';
import { getRootRoutes } from '@/app/shared/navigation';
import { updates } from '@/platform/updates';
import { reportUpdateError } from './installUpdate';

/** Milliseconds before the restart, in which the customer can read what is going on. */
const RESTART_DELAY = 2_000;
/** Milliseconds for which a download may cover the screen. A slower one continues in the background. */
const DOWNLOAD_TIMEOUT = 20_000;

export interface ScriptUpdate {
  stage: 'none' | 'downloading' | 'installed';
  /** Progress of the download, from 0 to 100. */
  percent: number;
}

/** An update is looked for only once, at start-up, because a later restart would interrupt the customer. */
let hasChecked = false;

/** Whether the customer is past the first screen, also inside a tab, and may be making a payment. */
const isPastFirstScreen = () => (getRootRoutes()?.length ?? 0) > 1 || getInnerStepCount() > 0;

/**
 * Downloads the newest script at start-up and restarts the application with it. If the download fails or the
 * script has a wrong signature, nothing changes. If the customer has already gone beyond the first screen, or
 * the download takes long, the new script is used from the next start on.
 */
export function useScriptUpdate(): ScriptUpdate {
  const [stage, setStage] = useState<ScriptUpdate['stage']>('none');
  const [percent, setPercent] = useState(0);

  useEffect(() => {
    if (hasChecked) return;
    hasChecked = true;
    /** Undefined until the download begins or has taken too long. */
    let isInBackground: boolean | undefined;
    const timer = setTimeout(() => {
      isInBackground = true;
      setStage('none');
    }, DOWNLOAD_TIMEOUT);
    const handleError = (error: unknown) => {
      setStage('none');
      reportUpdateError(error);
    };
    const synchronise = async () => {
      const isInstalled = await updates.synchronise((progress) => {
        isInBackground ??= isPastFirstScreen();
        if (isInBackground) return;
        setStage('downloading');
        setPercent(Math.trunc(progress * 100));
      });
      clearTimeout(timer);
      isInBackground ??= isPastFirstScreen();
      if (isInBackground) return;
      // A push can be read only once, so a restart would lose its link, which waits for the PIN.
      const isRestarting = isInstalled && !getPendingLink();
      setStage(isRestarting ? 'installed' : 'none');
      if (isRestarting) setTimeout(() => updates.restart().catch(handleError), RESTART_DELAY);
    };
    synchronise().catch(handleError);
  }, []);

  return { stage, percent };
}
