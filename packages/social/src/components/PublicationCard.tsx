import {
  getWhiteTextColor,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { Image } from 'expo-image';
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { SEGMENT_EVENTS_LENS, useSocialHost } from '../host';
import type { Publication } from '../records';
import { formatMoment, formatTimeDifference } from '../richText';
import { useLastTap } from '../useLastTap';
import { Avatar } from './Avatar';
import { MirrorIcon } from './icons';
import { PictureViewer } from './PictureViewer';
import { RichText } from './RichText';

interface PublicationCardProps {
  publication: Publication;
  /** Whether the publication is shown in full on its own screen, where a press on the text opens nothing. */
  isOpen?: boolean;
  /**
   * The id of the profile whose screen this is. On that profile's publications, a press on the author doesn't
   * open the profile again.
   */
  screenProfileId?: string;
}

/** A publication with its author, its pictures and the number of comments, mirrors and likes. */
export function PublicationCard({ publication, isOpen = false, screenProfileId }: PublicationCardProps) {
  const styles = useThemeAwareObject(createStyles);
  const { track, openPublication } = useSocialHost();
  const debounceTap = useLastTap();
  const { id, author, mirroredBy, text, pictures, videoCover } = publication;

  const handleTextPress = () =>
    debounceTap(() => {
      track(SEGMENT_EVENTS_LENS.ZELTO_SOCIAL_TOUCH_PUBLICATION, { publicationId: id });
      if (!isOpen) openPublication(publication);
    });

  return (
    <View style={styles.card}>
      {mirroredBy ? (
        <TextView fontSize="BodyS" fontType="Medium" textColor="neutralLight" textAlign="Left">
          {`♻️ ${mirroredBy}`}
        </TextView>
      ) : null}
      <PublicationAuthor publication={publication} isTouchable={author?.id !== screenProfileId} />
      <RichText
        text={text}
        shouldTruncate={!isOpen}
        hasImage={pictures.length > 0 || videoCover !== undefined}
        onPressText={handleTextPress}
      />
      <PublicationMedia publication={publication} />
      {isOpen && <PublicationFacts publication={publication} />}
      <PublicationStats publication={publication} />
    </View>
  );
}

function PublicationAuthor({ publication, isTouchable }: { publication: Publication; isTouchable: boolean }) {
  const { track, openProfile } = useSocialHost();
  const { author, createdAt } = publication;
  if (!author) return null;

  const handlePress = () => {
    track(SEGMENT_EVENTS_LENS.ZELTO_SOCIAL_TOUCH_PIC_AND_PROFILE, { profile: author.analyticsId });
    openProfile(author.handle);
  };

  return (
    <Pressable
      role={isTouchable ? 'link' : undefined}
      disabled={!isTouchable}
      style={({ pressed }) => [layout.author, pressed && layout.pressed]}
      onPress={handlePress}
    >
      <Avatar picture={author.picture} size={30} />
      <TextView fontSize="BodyM" fontType="Bold" style={layout.name} nativeProps={{ numberOfLines: 1 }}>
        {author.name}
      </TextView>
      {author.displayHandle ? (
        <TextView
          fontSize="BodyM"
          textColor="neutralLight"
          style={layout.name}
          nativeProps={{ numberOfLines: 1 }}
        >
          {author.displayHandle}
        </TextView>
      ) : null}
      <TextView fontSize="BodyS" textColor="neutralLight">
        {formatTimeDifference(createdAt)}
      </TextView>
    </Pressable>
  );
}

function PublicationMedia({ publication }: { publication: Publication }) {
  const { t } = useTranslation();
  const { theme, themeType } = useTheme();
  const { track, showToast } = useSocialHost();
  const debounceTap = useLastTap();
  const [isViewerOpen, setIsViewerOpen] = useState(false);
  const { id, pictures, videoCover } = publication;
  const [firstPicture] = pictures;

  if (videoCover !== undefined) {
    return (
      <MediaFrame
        label={t('zelto_social_film')}
        url={videoCover}
        onPress={() => showToast(t('zelto_social_toast_text'))}
      >
        <View style={layout.play}>
          <NorvelaSvg name="PlayCircle" width={60} height={60} color={{ fill: theme.gray[50] }} />
        </View>
      </MediaFrame>
    );
  }
  if (!firstPicture) return null;

  const { url } = firstPicture;
  const handlePicturePress = () =>
    debounceTap(() => {
      track(SEGMENT_EVENTS_LENS.ZELTO_SOCIAL_TOUCH_IMAGE, { image: url, publicationId: id });
      setIsViewerOpen(true);
    });

  return (
    <>
      <MediaFrame label={t('zelto_social_picture')} url={url} onPress={handlePicturePress}>
        {pictures.length > 1 && (
          <View style={[layout.pictureCount, { backgroundColor: theme.gray.transparent80Dark }]}>
            <TextView fontSize="BodyS" fontType="Bold" textColor={getWhiteTextColor(themeType)}>
              {`1/${pictures.length}`}
            </TextView>
          </View>
        )}
      </MediaFrame>
      <PictureViewer pictures={pictures} isOpen={isViewerOpen} onClose={() => setIsViewerOpen(false)} />
    </>
  );
}

interface MediaFrameProps {
  /** Empty for a video without a cover. */
  url: string;
  label: string;
  onPress: () => void;
  children?: ReactNode;
}

function MediaFrame({ url, label, onPress, children }: MediaFrameProps) {
  const { theme } = useTheme();
  return (
    <Pressable role="button" aria-label={label} onPress={onPress}>
      <Image
        source={url || undefined}
        recyclingKey={url}
        contentFit="cover"
        accessibilityLabel=""
        transition={150}
        style={[layout.picture, { backgroundColor: theme.bg.neutral }]}
      />
      {children}
    </Pressable>
  );
}

/** The exact time of a publication, and the number of its quotes. */
function PublicationFacts({ publication: { createdAt, counters } }: { publication: Publication }) {
  const { t, i18n } = useTranslation();
  return (
    <View style={layout.facts}>
      <TextView fontSize="BodyS" fontType="Medium" textColor="neutralLight">
        {formatMoment(createdAt, i18n.language)}
      </TextView>
      {counters?.quotes !== undefined && (
        <TextView fontSize="BodyS" fontType="Medium" textColor="neutralLight">
          {`${counters.quotes} ${t('quotes', { count: counters.quotes })}`}
        </TextView>
      )}
    </View>
  );
}

function PublicationStats({ publication: { id, counters } }: { publication: Publication }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { track, showToast, share, site } = useSocialHost();
  const iconColor = theme.textColor.neutralLight;

  const getComingSoonHandler = (event: string) => () => {
    track(event, { publicationId: id });
    showToast(t('zelto_social_toast_text'));
  };
  const handleShare = () => {
    track(SEGMENT_EVENTS_LENS.ZELTO_SOCIAL_SHARE_PRESSED, { publicationId: id });
    share(`${site}/posts/${id}`);
  };

  return (
    <View style={layout.stats}>
      {counters && (
        <>
          <Counter
            label={t('zelto_social_comments', { count: counters.comments })}
            count={counters.comments}
            onPress={getComingSoonHandler(SEGMENT_EVENTS_LENS.ZELTO_SOCIAL_COMMENT_PRESSED)}
          >
            <NorvelaSvg name="ChatBubble" width={16} height={16} color={{ fill: iconColor }} />
          </Counter>
          <Counter
            label={t('mirrors', { count: counters.mirrors })}
            count={counters.mirrors}
            onPress={getComingSoonHandler(SEGMENT_EVENTS_LENS.ZELTO_SOCIAL_MIRROR_PRESSED)}
          >
            <MirrorIcon size={16} color={iconColor} />
          </Counter>
          <Counter
            label={t('likes', { count: counters.likes })}
            count={counters.likes}
            onPress={getComingSoonHandler(SEGMENT_EVENTS_LENS.ZELTO_SOCIAL_LIKE_PRESSED)}
          >
            <NorvelaSvg name="Favorite" width={16} height={16} color={{ fill: iconColor }} />
          </Counter>
        </>
      )}
      <Pressable
        role="button"
        aria-label={t('zelto_social_share')}
        style={layout.counter}
        onPress={handleShare}
      >
        <NorvelaSvg name="Share" width={16} height={16} color={{ fill: theme.textColor.primary }} />
      </Pressable>
    </View>
  );
}

interface CounterProps {
  label: string;
  count: number;
  onPress: () => void;
  children: ReactNode;
}

function Counter({ label, count, onPress, children }: CounterProps) {
  return (
    <Pressable role="button" aria-label={`${count} ${label}`} onPress={onPress} style={layout.counter}>
      {children}
      <TextView fontSize="BodyS" fontType="Medium" textColor="neutralLight">
        {count}
      </TextView>
    </Pressable>
  );
}

const layout = StyleSheet.create({
  author: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H },
  pressed: { opacity: 0.8 },
  name: { maxWidth: 150, flexShrink: 1 },
  picture: { width: '100%', height: 300, borderRadius: 16 },
  pictureCount: {
    position: 'absolute',
    top: 12,
    right: 12,
    borderRadius: 12,
    paddingHorizontal: 10,
    paddingVertical: 4,
  },
  play: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  facts: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: Spacing.space8H },
  stats: { flexDirection: 'row', justifyContent: 'space-between' },
  counter: {
    minWidth: 44,
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
  },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    card: {
      gap: Spacing.space8V,
      paddingHorizontal: Spacing.space20H,
      paddingTop: Spacing.space12V,
      paddingBottom: Spacing.space4V,
      borderBottomWidth: 1,
      borderBottomColor: theme.stroke.neutralLighter,
    },
  });
