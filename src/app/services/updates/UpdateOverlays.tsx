import { lazyExtra } from '@zelto/norvela';
import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { useScriptUpdate } from './useScriptUpdate';

const ForceUpdate = lazyExtra(() => import('./ForceUpdate'));
const UpdateProgress = lazyExtra(() => import('./UpdateProgress'));

/** A newer version from the store and a newer script over the air. Most starts see neither. */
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
