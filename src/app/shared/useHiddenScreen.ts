import { useFocusEffect } from '@react-navigation/native';
import { sessionRecording } from '@/platform/sessionRecording';
import { HIDDEN_SCREEN } from '@/platform/sessionRecording.types';

const hide = () => sessionRecording.nameScreen(HIDDEN_SCREEN);

/** The session recorder films nothing of this screen, also when somebody comes back to it. */
export const useHiddenScreen = (): void => useFocusEffect(hide);
