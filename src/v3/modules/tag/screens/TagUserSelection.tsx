import { FlashList } from '@shopify/flash-list';
import {
  Alert,
  Card,
  Input,
  Loader,
  Spacing,
  TextView,
  type Theme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { type ReactElement, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Keyboard, StyleSheet, View } from 'react-native';
import { openRoute } from '@/app/shared/navigation';
import { useIdentityCheckGate } from '@/app/shared/useIdentityCheckGate';
import { LoadError } from '@/components/LoadError';
import { Page } from '@/components/Page';
import { InitialsWithText } from '@/components/transaction/InitialsWithText';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { getContactName } from '@/money/accounts/useHandleOwner';
import type { TagContact } from '@/store/slices/tag';
import { useTagUserSelection } from '../useTagUserSelection';

/** Screen for finding the receiver of a transfer by their payment handle. */
export default function TagUserSelection() {
  const { t } = useTranslation();
  const [isTyping, setTyping] = useState(false);
  const selection = useTagUserSelection();
  const { text, setText, problem } = selection;
  useNavigationHeaderTitle('zelto_tag_select_user_title');
  useIdentityCheckGate('tag', 'short');

  // Android's back key hides the keyboard, but leaves the focus in the field.
  useEffect(() => {
    const subscription = Keyboard.addListener('keyboardDidHide', () => setTyping(false));
    return () => subscription.remove();
  }, []);

  return (
    <Page>
      <Input
        label={t('zelto_tag_select_user_input')}
        testID="input-tag-select-user"
        inputState={problem ? { type: 'Error', text: t(problem) } : { type: 'Default' }}
        icon={text ? 'CloseCross' : undefined}
        enabledIconPressable={text !== ''}
        onPressIcon={() => setText('')}
        onChangeText={setText}
        textInputProps={{
          value: text,
          autoCorrect: false,
          autoCapitalize: 'none',
          onFocus: () => setTyping(true),
          onBlur: () => setTyping(false),
        }}
        style={layout.input}
      />
      {!problem && <Recipients selection={selection} isTyping={isTyping} />}
    </Page>
  );
}

interface RecipientsProps {
  selection: ReturnType<typeof useTagUserSelection>;
  isTyping: boolean;
}

/** The customers found by the typed handle, or else those whom the customer has paid before. */
function Recipients({ selection, isTyping }: RecipientsProps) {
  const { t } = useTranslation();
  const {
    text,
    isSearching,
    isError,
    retry,
    searchResults,
    frequentContacts,
    frequentLoadState,
    selectReceiver,
  } = selection;

  if (text) {
    if (isSearching) return <Loader />;
    if (isError) return <LoadError onRetry={retry} />;
    if (searchResults.length > 0) return <Contacts contacts={searchResults} onPress={selectReceiver} />;
    return (
      <Alert
        widthAlert="100%"
        hideClose
        titleText={t('zelto_tag_select_user_empty_text')}
        numberOfLinesForTitle={2}
        showAction
        actionName={t('zelto_tag_select_user_empty_invite')}
        onPressAction={() => openRoute({ name: 'Referrals' })}
      />
    );
  }

  if (frequentLoadState.state === 'loading') return <Loader />;
  if (isTyping) return null;
  const heading = (
    <TextView fontSize="SubheadlineL" fontType="Bold" textAlign="Left" style={layout.heading}>
      {t('zelto_tag_frequent_contacts')}
    </TextView>
  );
  if (frequentContacts.length > 0)
    return <Contacts contacts={frequentContacts} heading={heading} onPress={selectReceiver} />;
  if (frequentLoadState.state === 'error') return <LoadError onRetry={frequentLoadState.retry} />;
  return (
    <View>
      {heading}
      <Alert
        widthAlert="100%"
        hideClose
        titleText={t('zelto_tag_select_user_info_badge')}
        numberOfLinesForTitle={2}
      />
    </View>
  );
}

interface ContactsProps {
  contacts: readonly TagContact[];
  heading?: ReactElement;
  onPress: (contact: TagContact) => void;
}

function Contacts({ contacts, heading, onPress }: ContactsProps) {
  const styles = useThemeAwareObject(createStyles);
  return (
    <FlashList
      data={contacts}
      keyExtractor={({ qz_tag }) => qz_tag}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      ListHeaderComponent={heading}
      renderItem={({ item }) => (
        <Card testID={`contact-${item.qz_tag}`} onPress={() => onPress(item)} style={styles.contact}>
          <InitialsWithText title={getContactName(item)} subtitle={item.qz_tag} />
        </Card>
      )}
    />
  );
}

const layout = StyleSheet.create({
  input: { marginVertical: Spacing.space16V },
  heading: { marginBottom: Spacing.space12V },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    contact: { marginBottom: Spacing.space12V, backgroundColor: theme.bg.neutralLightest },
  });
