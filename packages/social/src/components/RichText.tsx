import { NorvelaButton, NorvelaSvg, TextView, useTheme } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { type LayoutChangeEvent, StyleSheet, Text, View } from 'react-native';
import { SEGMENT_EVENTS_LENS, useSocialHost } from '../host';
import { isWebAddress } from '../records';
import { type SegmentKind, splitRichText } from '../richText';
import { useLastTap } from '../useLastTap';

const MAX_LINES_WITH_IMAGE = 15;
const MAX_LINES = 30;
const LINE_HEIGHT = 21;

interface RichTextProps {
  text: string;
  /** Called for a press on "Read more" or on text that is neither a mention nor a link. */
  onPressText?: () => void;
  /** Whether to truncate a long text, with "Read more" below it. */
  shouldTruncate?: boolean;
  hasImage?: boolean;
}

/** Shows a text written by a stranger. Its markup becomes styles and links, and is never executed. */
export function RichText({ text, onPressText, shouldTruncate = false, hasImage = false }: RichTextProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { source, isBrief, track, openProfile, openLink } = useSocialHost();
  const debounceTap = useLastTap();
  const [isTruncated, setIsTruncated] = useState(false);
  const maxLines = hasImage ? MAX_LINES_WITH_IMAGE : MAX_LINES;

  const segmentStyles: Record<SegmentKind, object | undefined> = {
    text: undefined,
    bold: styles.bold,
    italics: styles.italics,
    hashtag: { color: theme.textColor.primary },
    mention: [styles.link, { color: theme.textColor.primary }],
    link: [styles.link, { color: theme.textColor.primary }],
  };

  const handleMentionPress = (handle: string) =>
    debounceTap(() => {
      track(SEGMENT_EVENTS_LENS.ZELTO_SOCIAL_TOUCH_HANDLE, { handle });
      openProfile(handle.replace('@', ''));
    });
  const handleLinkPress = (link: string) =>
    debounceTap(() => {
      track(SEGMENT_EVENTS_LENS.ZELTO_SOCIAL_TOUCH_LINK, { link });
      if (isWebAddress(link)) openLink(link);
    });
  const getPressHandler = (kind: SegmentKind, segmentText: string) => {
    if (kind === 'mention') return () => handleMentionPress(segmentText);
    if (kind === 'link') return () => handleLinkPress(segmentText);
    return onPressText;
  };
  const handleLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    const lineCount = Math.round(nativeEvent.layout.height / LINE_HEIGHT);
    setIsTruncated(lineCount >= maxLines);
  };

  if (!text) return null;
  return (
    <View>
      <TextView
        fontSize="BodyM"
        textAlign="Left"
        style={styles.text}
        nativeProps={
          shouldTruncate
            ? { numberOfLines: maxLines, ellipsizeMode: 'tail', onLayout: handleLayout }
            : undefined
        }
      >
        {splitRichText(text, source.mentions).map(({ kind, text: segmentText }, index) => (
          <Text
            key={index}
            style={segmentStyles[kind]}
            role={kind === 'link' || kind === 'mention' ? 'link' : undefined}
            onPress={getPressHandler(kind, segmentText)}
            suppressHighlighting
          >
            {segmentText}
          </Text>
        ))}
      </TextView>
      {shouldTruncate && isTruncated && (
        <View style={styles.more}>
          <NorvelaButton
            buttonType={isBrief ? 'TEXT_LINK' : 'TERTIARY'}
            buttonSize="LARGE"
            text={t('zelto_social_read_more')}
            accessibilityLabel={t('zelto_social_read_more')}
            showIcon
            icon={(size, fill) => <NorvelaSvg name="Eye" width={size} height={size} color={{ fill }} />}
            onPress={onPressText}
            testID="button-social-read-more"
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  text: { lineHeight: LINE_HEIGHT, overflow: 'hidden' },
  bold: { fontFamily: 'Lato-Bold' },
  italics: { fontStyle: 'italic' },
  link: { textDecorationLine: 'underline' },
  more: { alignItems: 'flex-start' },
});
