import { LazyFallbackContext, lazyExtra } from '@zelto/norvela';
import { View } from 'react-native';
import type { Drawing } from './drawing';

/** A drawing whose file is loaded when it is first shown. */
export function lazyDrawing<Name extends string>(
  width: number,
  height: number,
  load: () => Promise<Record<Name, Drawing>>,
  name: Name,
): Drawing {
  const Loaded = lazyExtra(async () => ({ default: (await load())[name] }));
  return (props) => (
    <LazyFallbackContext
      value={<View style={{ width: Number(props.width) || width, height: Number(props.height) || height }} />}
    >
      <Loaded {...props} />
    </LazyFallbackContext>
  );
}
