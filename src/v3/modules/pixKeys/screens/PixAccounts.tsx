import {
  Card,
  Loader,
  NorvelaButton,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { FlatList, StyleSheet, View } from 'react-native';
import { navigationService } from '@/app/shared/navigation';
import { AccountSheet } from '@/components/accounts/AccountSheet';
import { LoadError } from '@/components/LoadError';
import { Page } from '@/components/Page';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { formatPixKey } from '@/money/accounts/pixKeys';
import {
  type PixKey,
  reloadPixKeys,
  useDeleteSavedEntry,
  useGetPixKeys,
} from '@/money/accounts/savedAccounts';

/** Screen with the saved Pix keys, to which the customer can withdraw. */
export default function PixAccounts() {
  const { t } = useTranslation();
  const { data, isPending, refetch } = useGetPixKeys();
  useNavigationHeaderTitle('pix_accounts_title');

  if (isPending) return <Loader />;
  return (
    <Page>
      {data?.results ? (
        <FlatList
          bounces={false}
          data={data.results}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item }) => <PixAccountItem item={item} />}
          contentContainerStyle={styles.list}
          ListEmptyComponent={
            <View style={styles.empty}>
              <NorvelaSvg name="IllustrationEmptyStateBankAccounts" width={123} height={123} />
              <TextView fontSize="SubheadlineM" fontType="Bold">
                {t('pix_accounts_empty_list_title')}
              </TextView>
            </View>
          }
        />
      ) : (
        <LoadError onRetry={refetch} />
      )}
      <NorvelaButton
        testID="btn-pix-accounts-add-account"
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('pix_accounts_button_primary')}
        onPress={() => navigationService.navigate('PixAccountForm')}
      />
    </Page>
  );
}

function PixAccountItem({ item }: { item: PixKey }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const themedStyles = useThemeAwareObject(createStyles);
  const [isSheetVisible, setSheetVisible] = useState(false);
  const deletePixKey = useDeleteSavedEntry('api/v3/pix/keys/', reloadPixKeys);
  const { pix_key, pix_data } = item;
  const formattedKey = formatPixKey(pix_key, pix_data.pix_type);
  return (
    <>
      <Card testID={`pix-key-${item.id}`} onPress={() => setSheetVisible(true)} style={themedStyles.row}>
        <View style={themedStyles.icon}>
          <NorvelaSvg name="Key" width={20} height={20} color={{ fill: theme.textColor.primaryDark }} />
        </View>
        <View style={themedStyles.texts}>
          <TextView fontSize="BodyM" fontType="Bold" textAlign="Left">
            {formattedKey}
          </TextView>
          <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
            {pix_data.pix_type}
          </TextView>
        </View>
        <NorvelaSvg
          name="ChevronRight"
          width={16}
          height={16}
          color={{ fill: theme.textColor.neutralDark }}
        />
      </Card>
      <AccountSheet
        visible={isSheetVisible}
        onClose={() => setSheetVisible(false)}
        label={formattedKey}
        rows={[
          { icon: 'Person', title: t('pix_accounts_item_name_title'), value: pix_data.account_owner },
          { icon: 'Bank', title: t('pix_accounts_item_pix_key_title'), value: formattedKey },
          { icon: 'Bank', title: t('pix_accounts_item_pix_key_type_title'), value: pix_data.pix_type },
          {
            icon: 'Delete',
            value: t('pix_accounts_item_pix_delete_subtitle'),
            onPress: () => deletePixKey(item.id),
            testID: 'btn-delete-pix-key',
          },
        ]}
      />
    </>
  );
}

const styles = StyleSheet.create({
  list: { flexGrow: 1, gap: 12, paddingVertical: 8 },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: Spacing.space16V },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 14 },
    icon: {
      width: 40,
      height: 40,
      borderRadius: 10,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: theme.bg.primaryLightest,
    },
    texts: { flex: 1, gap: 2 },
  });
