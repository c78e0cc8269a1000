import { useEffect, useState } from 'react';
import { updates } from '@/platform/updates';

/** Milliseconds in which the user reads what is going on before the application restarts. */
const BEFORE_RESTART = 2_000;

export interface ScriptUpdate {
  stage: 'none' | 'downloading' | 'installed';
  /** Of the download, from 0 to 100. */
  percent: number;
}

/** A restart takes away whatever is on the screen, so nothing but the start of the application looks for one. */
let hasLooked = false;

/** Brings the newest script. One that can't be had, or that somebody else has signed, leaves things as they are. */
export function useScriptUpdate(): ScriptUpdate {
  const [stage, setStage] = useState<ScriptUpdate['stage']>('none');
  const [percent, setPercent] = useState(0);

  useEffect(() => {
    if (hasLooked) return;
    hasLooked = true;
    const synchronise = async () => {
      const isInstalled = await updates.synchronise((part) => {
        setStage('downloading');
        setPercent(Math.trunc(part * 100));
      });
      setStage(isInstalled ? 'installed' : 'none');
      if (isInstalled) setTimeout(updates.restart, BEFORE_RESTART);
    };
    synchronise().catch(() => setStage('none'));
  }, []);

  return { stage, percent };
}
