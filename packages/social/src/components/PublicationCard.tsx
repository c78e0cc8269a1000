import { NorvelaSvg, Spacing, TextView, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { Image } from 'expo-image';
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { type CounterName, SEGMENT_EVENTS_LENS, useSocialHost } from '../host';
import type { Publication } from '../records';
import { formatMoment, formatTimeDifference } from '../richText';
import { useLastTap } from '../useLastTap';
import { Avatar } from './Avatar';
import { CarouselIcon, MirrorIcon } from './icons';
import { PictureSlider, PictureViewer } from './PictureViewer';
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
  /** Whether the publication is in the feed. */
  isFeed?: boolean;
}

/** A publication with its author, its pictures and the number of comments, mirrors and likes. */
export function PublicationCard({
  publication,
  isOpen = false,
  screenProfileId,
  isFeed = false,
}: PublicationCardProps) {
  const styles = useThemeAwareObject(createStyles);
  const { isBrief, track, openPublication } = useSocialHost();
  const debounceTap = useLastTap();
  const { id, author, mirrorHandle, text, pictures, videoCover } = publication;
  const hasVideo = videoCover !== undefined && (isOpen || !isBrief);
  const hasMirrorLine = isFeed ? Boolean(mirrorHandle) : mirrorHandle !== undefined;

  const handleTextPress = () =>
    debounceTap(() => {
      track(SEGMENT_EVENTS_LENS.ZELTO_SOCIAL_TOUCH_PUBLICATION, { publicationId: id });
      if (!isOpen) openPublication(publication);
    });

  return (
    <View style={styles.card}>
      {hasMirrorLine && !isOpen && (
        <TextView fontSize="BodyS" fontType="Medium" textColor="neutralLight" textAlign="Left">
          {`♻️ ${mirrorHandle}`}
        </TextView>
      )}
      <PublicationAuthor publication={publication} isTouchable={author?.id !== screenProfileId} />
      {isOpen && <OpenMedia publication={publication} />}
      <RichText
        text={text}
        shouldTruncate={!isOpen}
        hasImage={pictures.length > 0 || hasVideo}
        onPressText={handleTextPress}
      />
      {!isOpen && (hasVideo ? <Video cover={videoCover} /> : <FirstPicture publication={publication} />)}
      {isOpen && isBrief && <PublicationFacts publication={publication} />}
      {(isOpen || isFeed || !isBrief) && (
        <PublicationStats publication={publication} hasCounts={!(isOpen && isBrief)} />
      )}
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

/** The video of an open publication, or all its pictures. */
function OpenMedia({ publication: { pictures, videoCover } }: { publication: Publication }) {
  const [index, setIndex] = useState(0);
  if (videoCover !== undefined) return <Video cover={videoCover} />;
  if (pictures.length === 0) return null;
  return (
    <View style={layout.pictures}>
      <PictureSlider pictures={pictures} index={index} setIndex={setIndex} />
    </View>
  );
}

function Video({ cover }: { cover: string }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { showToast } = useSocialHost();
  return (
    <MediaFrame
      label={t('zelto_social_film')}
      url={cover}
      onPress={() => showToast(t('zelto_social_toast_text'))}
    >
      {cover !== '' && (
        <View style={layout.play}>
          <NorvelaSvg name="PlayCircle" width={60} height={60} color={{ fill: theme.gray[50] }} />
        </View>
      )}
    </MediaFrame>
  );
}

function FirstPicture({ publication: { id, pictures } }: { publication: Publication }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { isInteractive, track } = useSocialHost();
  const debounceTap = useLastTap();
  const [isViewerOpen, setIsViewerOpen] = useState(false);
  const [firstPicture] = pictures;
  if (!firstPicture) return null;

  const { url } = firstPicture;
  const handlePicturePress = () =>
    debounceTap(() => {
      track(SEGMENT_EVENTS_LENS.ZELTO_SOCIAL_TOUCH_IMAGE, { image: url, publicationId: id });
      setIsViewerOpen(true);
    });

  return (
    <>
      <MediaFrame
        label={t('zelto_social_picture')}
        url={url}
        onPress={isInteractive ? handlePicturePress : undefined}
      >
        {pictures.length > 1 && (
          <View style={[layout.severalPictures, { backgroundColor: theme.gray.transparent80Dark }]}>
            <CarouselIcon size={15} color={theme.gray[50]} />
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
  onPress?: () => void;
  children?: ReactNode;
}

function MediaFrame({ url, label, onPress, children }: MediaFrameProps) {
  const { theme } = useTheme();
  return (
    <Pressable role={onPress ? 'button' : 'img'} aria-label={label} disabled={!onPress} onPress={onPress}>
      <Image
        source={url || undefined}
        placeholder={require('../assets/emptypic.png')}
        recyclingKey={url}
        contentFit="cover"
        placeholderContentFit="cover"
        accessibilityLabel=""
        transition={150}
        style={[layout.picture, { backgroundColor: theme.bg.neutral }]}
      />
      {children}
    </Pressable>
  );
}

/** The exact time of a publication, and how often it was mirrored, quoted and liked. */
function PublicationFacts({ publication: { createdAt, counters } }: { publication: Publication }) {
  const { t, i18n } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const describe = (labelKey: 'mirrors' | 'quotes' | 'likes') => {
    const count = counters?.[labelKey] ?? 0;
    return `${count} ${t(labelKey, { count })}`;
  };
  const lines = counters ? [`${describe('mirrors')}  ${describe('quotes')}`, describe('likes')] : [];
  return (
    <>
      <TextView fontSize="BodyS" fontType="Medium" textColor="neutralLight" textAlign="Left">
        {formatMoment(createdAt, i18n.language)}
      </TextView>
      {lines.map((line) => (
        <View key={line} style={styles.fact}>
          <TextView fontSize="BodyS" fontType="Medium" textColor="neutralLight" textAlign="Left">
            {line}
          </TextView>
        </View>
      ))}
    </>
  );
}

const counterTypes = {
  comments: { labelKey: 'zelto_social_comments', event: SEGMENT_EVENTS_LENS.ZELTO_SOCIAL_COMMENT_PRESSED },
  mirrors: { labelKey: 'mirrors', event: SEGMENT_EVENTS_LENS.ZELTO_SOCIAL_MIRROR_PRESSED },
  likes: { labelKey: 'likes', event: SEGMENT_EVENTS_LENS.ZELTO_SOCIAL_LIKE_PRESSED },
} as const;

interface PublicationStatsProps {
  publication: Publication;
  /** Whether the counters have their numbers, or only their icons. */
  hasCounts: boolean;
}

function PublicationStats({ publication: { id, counters }, hasCounts }: PublicationStatsProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { counters: names, isInteractive, track, showToast, share, site } = useSocialHost();

  const handleCounterPress = (event: string) => {
    track(event, { publicationId: id });
    showToast(t('zelto_social_toast_text'));
  };
  const handleShare = () => {
    track(SEGMENT_EVENTS_LENS.ZELTO_SOCIAL_SHARE_PRESSED, { publicationId: id });
    share(`${site}/posts/${id}`);
  };

  return (
    <View style={layout.stats}>
      {counters &&
        names.map((name) => (
          <Pressable
            key={name}
            role={isInteractive ? 'button' : 'img'}
            aria-label={`${counters[name]} ${t(counterTypes[name].labelKey, { count: counters[name] })}`}
            disabled={!isInteractive}
            style={layout.counter}
            onPress={() => handleCounterPress(counterTypes[name].event)}
          >
            <CounterIcon name={name} />
            {hasCounts && (
              <TextView fontSize="BodyS" fontType="Medium" textColor="neutralLight">
                {counters[name]}
              </TextView>
            )}
          </Pressable>
        ))}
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

function CounterIcon({ name }: { name: CounterName }) {
  const { theme } = useTheme();
  const color = theme.textColor.neutralLight;
  if (name === 'mirrors') return <MirrorIcon size={16} color={color} />;
  const icon = name === 'likes' ? 'Favorite' : 'ChatBubble';
  return <NorvelaSvg name={icon} width={16} height={16} color={{ fill: color }} />;
}

const layout = StyleSheet.create({
  author: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H },
  pressed: { opacity: 0.8 },
  name: { maxWidth: 150, flexShrink: 1 },
  picture: { width: '100%', height: 300, borderRadius: 16 },
  /** As wide as the window: cancels the card's padding. */
  pictures: { height: 300, marginHorizontal: -Spacing.space20H },
  severalPictures: { position: 'absolute', top: 12, right: 12, borderRadius: 8, padding: 6 },
  play: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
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
    fact: { paddingTop: Spacing.space8V, borderTopWidth: 1, borderTopColor: theme.stroke.neutralLighter },
  });
