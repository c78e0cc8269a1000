import { lazyExtra } from '@zelto/norvela';
import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { useScriptUpdate } from './useScriptUpdate';

const ForceUpdate = lazyExtra(() => import('./ForceUpdate'));
const UpdateProgress = lazyExtra(() => import('./UpdateProgress'));

/**
 * Shows the page for an update from the store and the progress of an update over the air. Both are loaded
 * only when needed, because most starts show neither.
 */
export function UpdateOverlays() {
  const isOutdated = useSelector((state: RootState) => state.forceUpdate.appUpToDate === false);
  const update = useScriptUpdate();
  return (
    <>
      {isOutdated && <ForceUpdate />}
      {update.stage !== 'none' && <UpdateProgress {...update} />}
    </>
  );
}
