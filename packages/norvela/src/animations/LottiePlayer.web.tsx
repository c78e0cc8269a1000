import { setWasmUrl } from '@lottiefiles/dotlottie-react';
import LottieView, { type LottieViewProps } from 'lottie-react-native';
import { View } from 'react-native';

// The player would fetch its engine from a public host; the application serves its own copy.
setWasmUrl('/dotlottie-player.wasm');

/** The browser's player sizes itself by `webStyle`; here it fills a view of the size that the phones use. */
export default function LottiePlayer({ style, ...rest }: LottieViewProps) {
  return (
    <View style={style}>
      <LottieView {...rest} webStyle={{ width: '100%', height: '100%' }} />
    </View>
  );
}
