import { registerRootComponent } from 'expo';
import { createElement } from 'react';
import { Text, View } from 'react-native';

// The yardstick for the time to the first screen: the same stack with nothing in it.
registerRootComponent(() => createElement(View, null, createElement(Text, { testID: 'first' }, 'Hello')));
