import './src/shims';
// First of all: the last run's state and the texts are on their way while the first drawing is prepared.
import './src/app/startup/start';
import { registerRootComponent } from 'expo';
import { AppRoot } from './src/app/AppRoot';

registerRootComponent(AppRoot);
