import { useFocusEffect } from '@react-navigation/native';
import { sessionRecording } from '@/platform/sessionRecording';
import { HIDDEN_SCREEN } from '@/platform/sessionRecording.types';

const hide = () => sessionRecording.setScreenName(HIDDEN_SCREEN);

/** Hides the calling screen from the session recorder, also when the customer returns to it. */
export const useHideFromRecording = (): void => useFocusEffect(hide);
