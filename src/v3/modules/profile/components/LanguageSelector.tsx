import { NorvelaDropDown } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { showToast } from '@/app/shared/toast';
import { OptionsSheet } from '@/components/inputs/OptionsSheet';
import { changeLanguage } from '@/i18n/i18n';
import { flagOf } from '@/lib/core/countryTable';
import { accountCountrySelector } from '@/store/selectors';
import { SettingsEvents } from '../services/settingsEvents';

/** Dropdown that shows and changes the application's language. */
export function LanguageSelector() {
  const { t, i18n } = useTranslation();
  const country = useSelector(accountCountrySelector);
  const [isOpen, setOpen] = useState(false);
  const languages = [
    { value: 'es', label: `${flagOf('ES')}  ${t('spanish')}`, enabled: true },
    { value: 'en', label: `${flagOf('GB')}  ${t('english')}`, enabled: true },
    { value: 'pt', label: `${flagOf('BR')}  ${t('portuguese')}`, enabled: true },
  ];
  const current = i18n.language.slice(0, 2);

  const choose = (code: string) => {
    setOpen(false);
    if (!code) return;
    logEvent(actionEvent(SettingsEvents.SELECT_MODAL_LANGUAGE, { select_modal_lenguage: code }));
    changeLanguage(code, country).catch(() => showToast(t('bad_connection_description')));
  };
  return (
    <>
      <NorvelaDropDown
        type="Label"
        size="Small"
        testID="dropdown-language"
        title={languages.find(({ value }) => value === current)?.label}
        isActive={isOpen}
        onPress={() => setOpen(true)}
      />
      <OptionsSheet
        isOpen={isOpen}
        title={t('language')}
        items={languages}
        value={current}
        onSelect={choose}
      />
    </>
  );
}
