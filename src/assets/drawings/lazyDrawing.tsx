import { lazy, Suspense } from 'react';
import { View } from 'react-native';
import type { Drawing } from './drawing';

/** A drawing whose file is loaded when it is first shown; until then, and if that fails, its place stays empty. */
export function lazyDrawing<Name extends string>(
  width: number,
  height: number,
  load: () => Promise<Record<Name, Drawing>>,
  name: Name,
): Drawing {
  const Loaded = lazy(() =>
    load().then(
      (file) => ({ default: file[name] }),
      (): { default: Drawing } => ({ default: () => null }),
    ),
  );
  return (props) => (
    <Suspense
      fallback={
        <View style={{ width: Number(props.width) || width, height: Number(props.height) || height }} />
      }
    >
      <Loaded {...props} />
    </Suspense>
  );
}
