import {
  Alert,
  BottomSheet,
  Card,
  NorvelaButton,
  NorvelaSvg,
  type NorvelaSvgName,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { navigationService } from '@/app/shared/navigation';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { useCopy } from '@/components/copy/useCopy';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { SingleLineText } from '@/components/SingleLineText';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import { accountDataSelector } from '@/store/selectors';

/** Screen with the handles and addresses under which others can pay the customer. */
export default function TagMyTags() {
  const { t } = useTranslation();
  useScreenTitle(t('my_tags_title'));
  const styles = useThemeAwareObject(createStyles);
  const { state, retry } = useResources(resources.account);
  const { qz_tag, uma_handle } = useSelector(accountDataSelector) ?? {};

  if (state !== 'success') return <LoadingOrError state={state} retry={retry} />;
  return (
    <Page>
      <ScrollView contentContainerStyle={styles.content} showsVerticalScrollIndicator={false}>
        <TagRow
          title={t('my_tags_title_zelto_tag')}
          subtitle={t('my_tags_subtitle_zelto_tag')}
          tag={qz_tag}
          icon="PersonPin"
        />
        {uma_handle && (
          <>
            <TagRow
              title={t('my_tags_title_uma_tag')}
              subtitle={t('my_tags_subtitle_uma_tag')}
              tag={uma_handle}
              icon="UMA"
              bottomSheetContent={
                <View style={styles.content}>
                  <CheckRow text={t('my_tags_uma_tag_bottom_sheet_row_1')} />
                  <CheckRow text={t('my_tags_uma_tag_bottom_sheet_row_2')} />
                  <CheckRow text={t('my_tags_uma_tag_bottom_sheet_row_3')} />
                </View>
              }
            />
            <Alert
              widthAlert="100%"
              hideClose
              titleText={t('my_tags_alert_title')}
              numberOfLinesForTitle={2}
            />
          </>
        )}
      </ScrollView>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('my_tags_button')}
        testID="btn-my-tags-edit-tag"
        onPress={() => navigationService.navigate('TagEditZeltoTag')}
      />
    </Page>
  );
}

interface TagRowProps {
  title: string;
  subtitle: string;
  /** Missing until the customer chooses one. */
  tag?: string | null;
  icon: NorvelaSvgName;
  /** Explains the handle. */
  bottomSheetContent?: ReactNode;
}

function TagRow({ title, subtitle, tag, icon, bottomSheetContent }: TagRowProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const { copyWithToast } = useCopy();
  const [isExplanationOpen, setExplanationOpen] = useState(false);
  return (
    <View style={styles.row}>
      <View style={styles.line}>
        <TextView fontSize="SubheadlineL" fontType="Bold" textAlign="Left">
          {title}
        </TextView>
        {bottomSheetContent && (
          <NorvelaButton
            buttonType="TERTIARY"
            buttonSize="XSMALL"
            iconOnly
            accessibilityLabel={t('my_tags_uma_tag_bottom_sheet_title')}
            icon={(size, fill) => <NorvelaSvg name="Question" width={size} height={size} color={{ fill }} />}
            onPress={() => setExplanationOpen(true)}
          />
        )}
      </View>
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
        {subtitle}
      </TextView>
      {tag && (
        <Card disabledOnPress style={[styles.line, styles.card]}>
          <View style={styles.badge}>
            <NorvelaSvg name={icon} width={16} height={16} color={{ fill: theme.textColor.primary }} />
          </View>
          <SingleLineText fontSize="BodyM" fontType="Bold" textAlign="Left" style={styles.text}>
            {tag}
          </SingleLineText>
          <NorvelaButton
            buttonType="TERTIARY"
            buttonSize="SMALL"
            iconOnly
            accessibilityLabel={`${t('copy')} ${tag}`}
            icon={(size, fill) => <NorvelaSvg name="Copy" width={size} height={size} color={{ fill }} />}
            onPress={() => copyWithToast(tag, t('my_tags_toast_copied_tag'))}
          />
        </Card>
      )}
      <BottomSheet
        show={isExplanationOpen}
        onClose={() => setExplanationOpen(false)}
        title={t('my_tags_uma_tag_bottom_sheet_title')}
      >
        {bottomSheetContent}
      </BottomSheet>
    </View>
  );
}

function CheckRow({ text }: { text: string }) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  return (
    <View style={styles.line}>
      <View testID="btn-tag-my-tags-uma-bottom-sheet-row-1" style={styles.badge}>
        <NorvelaSvg name="Check" width={16} height={16} color={{ fill: theme.textColor.primary }} />
      </View>
      <TextView fontSize="BodyM" textAlign="Left" style={styles.text}>
        {text}
      </TextView>
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    content: { gap: Spacing.space16V, paddingVertical: Spacing.space8V },
    row: { gap: 4 },
    line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    card: { marginTop: Spacing.space8V, backgroundColor: theme.bg.neutralLightest },
    badge: { padding: 8, borderRadius: 16, backgroundColor: theme.bg.primaryLighter },
    // Without `minWidth` browsers don't narrow a long handle, and it pushes the copy button off the card.
    text: { flex: 1, minWidth: 0 },
  });
