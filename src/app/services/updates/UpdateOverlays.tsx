import { lazy, Suspense } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { useScriptUpdate } from './useScriptUpdate';

const ForceUpdate = lazy(() => import('./ForceUpdate'));
const UpdateProgress = lazy(() => import('./UpdateProgress'));

/** A newer version from the store and a newer script over the air. Most starts see neither. */
export function UpdateOverlays() {
  const isOutdated = useSelector((state: RootState) => state.forceUpdate.appUpToDate === false);
  const update = useScriptUpdate();
  return (
    <Suspense fallback={null}>
      {isOutdated && <ForceUpdate />}
      {update.stage !== 'none' && <UpdateProgress {...update} />}
    </Suspense>
  );
}
