import {
  Card,
  NorvelaSvg,
  type NorvelaSvgName,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { accountCountrySelector } from '@/store/selectors';
import { externalLinks, openWebPage } from '../services/pages';
import { useCardSupportForm } from '../services/support';

/** Screen with the ways to get help with the card. */
export default function SettingsCard() {
  const { t } = useTranslation();
  const themedStyles = useThemeAwareObject(createStyles);
  const country = useSelector(accountCountrySelector);
  const openSupportForm = useCardSupportForm();
  useScreenTitle(t('zelto_card_dashboard_settings_button'));

  return (
    <View style={themedStyles.page}>
      {openSupportForm && (
        <Entry
          icon="Support"
          text={t('zelto_card_settings_card_title')}
          end="ChevronRight"
          onPress={openSupportForm}
        />
      )}
      <Entry
        icon="Help"
        text={t('zelto_card_dashboard_faqs_link')}
        end="ExportLink"
        onPress={() => openWebPage(externalLinks.help(country))}
      />
    </View>
  );
}

interface EntryProps {
  icon: NorvelaSvgName;
  /** Translated. */
  text: string;
  /** Icon that tells whether the entry opens a screen or a web page. */
  end: 'ChevronRight' | 'ExportLink';
  onPress: () => void;
}

const END_ICON_SIZES = { ChevronRight: 13, ExportLink: 15 };

function Entry({ icon, text, end, onPress }: EntryProps) {
  const { theme } = useTheme();
  return (
    <Card onPress={onPress} style={styles.entry}>
      <NorvelaSvg name={icon} width={20} height={20} color={{ fill: theme.textColor.neutralDark }} />
      <TextView fontSize="BodyM" fontType="Bold" textAlign="Left" style={styles.text}>
        {text}
      </TextView>
      <NorvelaSvg
        name={end}
        width={END_ICON_SIZES[end]}
        height={END_ICON_SIZES[end]}
        color={{ fill: theme.textColor.primary }}
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  entry: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H },
  text: { flex: 1 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    page: { flex: 1, padding: Spacing.space24H, gap: Spacing.space16V, backgroundColor: theme.bg.base },
  });
