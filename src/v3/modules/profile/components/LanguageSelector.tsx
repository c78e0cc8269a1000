import { NorvelaDropDown } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { showToast } from '@/app/shared/toast';
import { OptionsSheet } from '@/components/inputs/OptionsSheet';
import { changeLanguage } from '@/i18n/i18n';
import { getFlagEmoji } from '@/lib/core/countryNames';
import { accountCountrySelector } from '@/store/selectors';
import { SettingsEvents } from '../services/settingsEvents';

/** Dropdown that shows and changes the application's language. */
export function LanguageSelector() {
  const { t, i18n } = useTranslation();
  const country = useSelector(accountCountrySelector);
  const [isOpen, setOpen] = useState(false);
  const languages = [
    { value: 'es', label: `${getFlagEmoji('ES')}  ${t('spanish')}`, enabled: true },
    { value: 'en', label: `${getFlagEmoji('GB')}  ${t('english')}`, enabled: true },
    { value: 'pt', label: `${getFlagEmoji('BR')}  ${t('portuguese')}`, enabled: true },
  ];
  const selectedLanguage = i18n.language.slice(0, 2);

  const handleSelect = (language: string) => {
    setOpen(false);
    // Empty if the list was closed without a selection.
    if (!language) return;
    logEvent(actionEvent(SettingsEvents.SELECT_MODAL_LANGUAGE, { select_modal_lenguage: language }));
    changeLanguage(language, country).catch(() => showToast(t('bad_connection_description')));
  };

  return (
    <>
      <NorvelaDropDown
        type="Label"
        size="Small"
        testID="dropdown-language"
        title={languages.find(({ value }) => value === selectedLanguage)?.label}
        isActive={isOpen}
        onPress={() => setOpen(true)}
      />
      <OptionsSheet
        isOpen={isOpen}
        title={t('language')}
        items={languages}
        value={selectedLanguage}
        onSelect={handleSelect}
      />
    </>
  );
}
