import { useIsFocused } from '@react-navigation/native';
import { StatusBar } from 'expo-status-bar';

/** For a screen whose top is dark in both themes, and for no other that opens above it. */
export const LightStatusBar = () => (useIsFocused() ? <StatusBar style="light" /> : null);
