import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect } from 'react';
import { useTranslation } from 'react-i18next';

/** Puts a text into the header of the screen. */
export function useNavigationHeaderTitle(titleKey: string, headerShown = true): void {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const title = t(titleKey);
  useLayoutEffect(() => navigation.setOptions({ title, headerShown }), [navigation, title, headerShown]);
}
