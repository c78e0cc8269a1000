import { NorvelaButton, NorvelaSvg, TextView, useTheme } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import { SEGMENT_EVENTS_LENS, useSocialHost } from '../host';
import { isWebAddress } from '../records';
import { type SegmentKind, splitRichText } from '../richText';
import { useLastTap } from '../useLastTap';

const LINES_BESIDE_A_PICTURE = 15;
const LINES = 30;

interface RichTextProps {
  text: string;
  /** Called for a press on "Read more" or on text that is neither a mention nor a link. */
  onPressText?: () => void;
  /** Whether a long text is cut off, with "Read more" below it. */
  isShortened?: boolean;
  hasImage?: boolean;
}

/** Shows a text written by a stranger. Its markup becomes styles and links, and is never executed. */
export function RichText({ text, onPressText, isShortened = false, hasImage = false }: RichTextProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { source, track, openProfile, openLink } = useSocialHost();
  const tap = useLastTap();
  const [isTruncated, setIsCut] = useState(false);
  const maxLines = hasImage ? LINES_BESIDE_A_PICTURE : LINES;

  const segmentStyles: Record<SegmentKind, object | undefined> = {
    text: undefined,
    bold: styles.bold,
    italics: styles.italics,
    hashtag: { color: theme.textColor.primary },
    mention: { color: theme.textColor.primary },
    link: { color: theme.textColor.primary },
  };
  const getPressHandler = (kind: SegmentKind, segmentText: string) => {
    if (kind === 'mention')
      return () =>
        tap(() => {
          track(SEGMENT_EVENTS_LENS.ZELTO_SOCIAL_TOUCH_HANDLE, { handle: segmentText });
          openProfile(segmentText.replace('@', ''));
        });
    if (kind === 'link')
      return () =>
        tap(() => {
          track(SEGMENT_EVENTS_LENS.ZELTO_SOCIAL_TOUCH_LINK, { link: segmentText });
          if (isWebAddress(segmentText)) openLink(segmentText);
        });
    return onPressText;
  };

  if (!text) return null;
  return (
    <View>
      <TextView
        fontSize="BodyM"
        textAlign="Left"
        style={styles.text}
        nativeProps={
          isShortened
            ? {
                numberOfLines: maxLines,
                ellipsizeMode: 'tail',
                onLayout: ({ nativeEvent }) =>
                  setIsCut(Math.round(nativeEvent.layout.height / LINE_HEIGHT) >= maxLines),
              }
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
      {isShortened && isTruncated && (
        <View style={styles.more}>
          <NorvelaButton
            buttonType="TEXT_LINK"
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

const LINE_HEIGHT = 21;

const styles = StyleSheet.create({
  text: { lineHeight: LINE_HEIGHT, overflow: 'hidden' },
  bold: { fontFamily: 'Lato-Bold' },
  italics: { fontStyle: 'italic' },
  more: { alignItems: 'flex-start' },
});
