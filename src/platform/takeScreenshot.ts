import type { ComponentRef, RefObject } from 'react';
import type { View } from 'react-native';

type Capture = (view: RefObject<unknown>, options: { format: 'jpg'; quality: number }) => Promise<string>;

// With an `import`, TypeScript would check the package's own sources, which don't pass this project's
// compiler settings.
const { captureRef } = require('react-native-view-shot') as { captureRef: Capture };

/** Takes a screenshot of a view and resolves with the address of the JPEG file. */
export const takeScreenshot = (view: RefObject<ComponentRef<typeof View> | null>): Promise<string> =>
  captureRef(view, { format: 'jpg', quality: 1 });
