import {
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
  whiteText,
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
  ofProfile?: string;
}

/** A publication with its author, its pictures and the number of comments, mirrors and likes. */
export function PublicationCard({ publication, isOpen = false, ofProfile }: PublicationCardProps) {
  const styles = useThemeAwareObject(createStyles);
  const { track, openPublication } = useSocialHost();
  const tap = useLastTap();
  const { id, author, mirroredBy, text, pictures, videoCover } = publication;

  return (
    <View style={styles.card}>
      {mirroredBy ? (
        <TextView fontSize="BodyS" fontType="Medium" textColor="neutralLight" textAlign="Left">
          {`♻️ ${mirroredBy}`}
        </TextView>
      ) : null}
      <PublicationAuthor publication={publication} isTouchable={author?.id !== ofProfile} />
      <RichText
        text={text}
        isShortened={!isOpen}
        hasImage={pictures.length > 0 || videoCover !== undefined}
        onPressText={() =>
          tap(() => {
            track(SEGMENT_EVENTS_LENS.ZELTO_SOCIAL_TOUCH_PUBLICATION, { publicationId: id });
            if (!isOpen) openPublication(publication);
          })
        }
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
  return (
    <Pressable
      role={isTouchable ? 'link' : undefined}
      disabled={!isTouchable}
      style={({ pressed }) => [layout.author, pressed && layout.pressed]}
      onPress={() => {
        track(SEGMENT_EVENTS_LENS.ZELTO_SOCIAL_TOUCH_PIC_AND_PROFILE, { profile: author.trackedAs });
        openProfile(author.handle);
      }}
    >
      <Avatar picture={author.picture} size={30} />
      <TextView fontSize="BodyM" fontType="Bold" style={layout.name} nativeProps={{ numberOfLines: 1 }}>
        {author.name}
      </TextView>
      {author.shownHandle ? (
        <TextView
          fontSize="BodyM"
          textColor="neutralLight"
          style={layout.name}
          nativeProps={{ numberOfLines: 1 }}
        >
          {author.shownHandle}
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
  const tap = useLastTap();
  const [isOpen, setIsOpen] = useState(false);
  const { id, pictures, videoCover } = publication;
  const [first] = pictures;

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
  if (!first) return null;
  return (
    <>
      <MediaFrame
        label={t('zelto_social_picture')}
        url={first.url}
        onPress={() =>
          tap(() => {
            track(SEGMENT_EVENTS_LENS.ZELTO_SOCIAL_TOUCH_IMAGE, { image: first.url, publicationId: id });
            setIsOpen(true);
          })
        }
      >
        {pictures.length > 1 && (
          <View style={[layout.several, { backgroundColor: theme.gray.transparent80Dark }]}>
            <TextView fontSize="BodyS" fontType="Bold" textColor={whiteText(themeType)}>
              {`1/${pictures.length}`}
            </TextView>
          </View>
        )}
      </MediaFrame>
      <PictureViewer pictures={pictures} isOpen={isOpen} onClose={() => setIsOpen(false)} />
    </>
  );
}

function MediaFrame({
  url,
  label,
  onPress,
  children,
}: {
  url: string;
  label: string;
  onPress: () => void;
  children?: ReactNode;
}) {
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

/** The exact time of a publication, and how often it was quoted. */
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
  const grey = theme.textColor.neutralLight;
  const later = (event: string) => () => {
    track(event, { publicationId: id });
    showToast(t('zelto_social_toast_text'));
  };
  return (
    <View style={layout.stats}>
      {counters && (
        <>
          <Counter
            label={t('zelto_social_comments', { count: counters.comments })}
            count={counters.comments}
            onPress={later(SEGMENT_EVENTS_LENS.ZELTO_SOCIAL_COMMENT_PRESSED)}
          >
            <NorvelaSvg name="ChatBubble" width={16} height={16} color={{ fill: grey }} />
          </Counter>
          <Counter
            label={t('mirrors', { count: counters.mirrors })}
            count={counters.mirrors}
            onPress={later(SEGMENT_EVENTS_LENS.ZELTO_SOCIAL_MIRROR_PRESSED)}
          >
            <MirrorIcon size={16} color={grey} />
          </Counter>
          <Counter
            label={t('likes', { count: counters.likes })}
            count={counters.likes}
            onPress={later(SEGMENT_EVENTS_LENS.ZELTO_SOCIAL_LIKE_PRESSED)}
          >
            <NorvelaSvg name="Favorite" width={16} height={16} color={{ fill: grey }} />
          </Counter>
        </>
      )}
      <Pressable
        role="button"
        aria-label={t('zelto_social_share')}
        style={layout.counter}
        onPress={() => {
          track(SEGMENT_EVENTS_LENS.ZELTO_SOCIAL_SHARE_PRESSED, { publicationId: id });
          share(`${site}/posts/${id}`);
        }}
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
  several: {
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
