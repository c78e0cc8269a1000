import type { ComponentRef, RefObject } from 'react';
import type { View } from 'react-native';

type Capture = (view: RefObject<unknown>, options: { format: 'jpg'; quality: number }) => Promise<string>;

// Its types come as sources that don't pass our settings.
const { captureRef } = require('react-native-view-shot') as { captureRef: Capture };

/** A view as it looks now, as the address of a JPEG picture. */
export const takePicture = (view: RefObject<ComponentRef<typeof View> | null>): Promise<string> =>
  captureRef(view, { format: 'jpg', quality: 1 });
