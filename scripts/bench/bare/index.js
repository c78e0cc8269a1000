import { registerRootComponent } from 'expo';
import { createElement } from 'react';
import { Text, View } from 'react-native';

// The reference for the time to the first screen: a page with the same stack and almost no content.
registerRootComponent(() => createElement(View, null, createElement(Text, { testID: 'first' }, 'Hello')));
