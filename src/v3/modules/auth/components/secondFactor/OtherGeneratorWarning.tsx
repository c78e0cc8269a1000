import { Alert } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { hideEmail } from '@/lib/core/emails';
import type { RootState } from '@/store/rootReducer';
import { isSameEmail } from '@/store/selectors';

/** Warns that a new code generator would replace that of another customer. A device keeps only one. */
export function OtherGeneratorWarning() {
  const { t } = useTranslation();
  const ownEmail = useSelector(({ login }: RootState) => (login.attempt ?? login.stored)?.username);
  const generator = useSelector(({ keychain }: RootState) => keychain.generator);
  if (!ownEmail || !generator?.confirmed || !generator.username) return null;
  if (isSameEmail(generator.username, ownEmail)) return null;
  return (
    <Alert
      alertType="Warning"
      titleText={t('other_zelto_generator_warning', { email: hideEmail(generator.username) })}
      numberOfLinesForTitle={8}
      hideClose
      widthAlert="100%"
    />
  );
}
