import { setWasmUrl } from '@lottiefiles/dotlottie-react';
import LottieView, { type LottieViewProps } from 'lottie-react-native';
import { View } from 'react-native';

// By default the player fetches its engine from a public host. The application serves its own copy.
setWasmUrl(require('@lottiefiles/dotlottie-web/dotlottie-player.wasm'));

/**
 * In browsers, the player takes its size from `webStyle` and not from `style`. It therefore fills a view that
 * has the `style`.
 */
export default function LottiePlayer({ style, ...rest }: LottieViewProps) {
  return (
    <View style={style}>
      <LottieView {...rest} webStyle={{ width: '100%', height: '100%' }} />
    </View>
  );
}
