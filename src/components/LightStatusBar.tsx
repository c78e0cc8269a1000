import { useIsFocused } from '@react-navigation/native';
import { StatusBar } from 'expo-status-bar';

/** Light status bar for a screen whose top is dark in both themes. Screens opened above it keep their own. */
export const LightStatusBar = () => (useIsFocused() ? <StatusBar style="light" /> : null);
