import { useQuery } from '@tanstack/react-query';
import {
  Loader,
  NorvelaButton,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { Avatar } from '../components/Avatar';
import { MessageIcon } from '../components/icons';
import { PublicationList } from '../components/PublicationList';
import { RichText } from '../components/RichText';
import { SEGMENT_EVENTS_LENS, useSocialHost } from '../host';
import { usePublications } from '../pages';
import type { Profile } from '../records';
import { useLastTap } from '../useLastTap';

interface ProfileScreenProps {
  /** With or without its "@". */
  handle: string;
}

/** Screen with a profile and its publications. */
export function ProfileScreen({ handle: rawHandle }: ProfileScreenProps) {
  const { t } = useTranslation();
  const { source, leave } = useSocialHost();
  const handle = rawHandle.replace('@', '');
  const {
    data: profile,
    isPending,
    refetch,
  } = useQuery({
    queryKey: ['social', source.name, 'profile', handle],
    queryFn: ({ signal }) => source.profile(handle, signal),
    staleTime: 0,
    gcTime: 0,
    retry: false,
  });

  const isNotFound = profile === null;
  useEffect(() => {
    if (isNotFound) leave();
  }, [isNotFound, leave]);

  if (isPending || isNotFound) return <Loader width={70} height={70} />;
  if (!profile) {
    return (
      <View style={layout.loadError}>
        <NorvelaSvg name="IllustrationWarning" width={120} height={120} />
        <TextView fontSize="SubheadlineM" fontType="Bold">
          {t('modular_home_module_error_text')}
        </TextView>
        <NorvelaButton
          buttonType="SECONDARY"
          buttonSize="LARGE"
          text={t('retry')}
          onPress={() => refetch()}
        />
      </View>
    );
  }
  return <ProfilePublications profile={profile} />;
}

function ProfilePublications({ profile }: { profile: Profile }) {
  const { t } = useTranslation();
  const { source } = useSocialHost();
  const pages = usePublications([source.name, 'profile', profile.id, 'publications'], (page) =>
    source.ofProfile(profile.id, page),
  );
  return (
    <PublicationList
      pages={pages}
      threshold={0.003}
      screenProfileId={profile.id}
      emptyText={t('zelto_social_no_publications_to_show')}
      header={<ProfileHeader profile={profile} />}
    />
  );
}

function ProfileHeader({ profile }: { profile: Profile }) {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const { isBrief, track, showToast } = useSocialHost();
  const debounceTap = useLastTap();

  const getComingSoonHandler = (event: string) => () =>
    debounceTap(() => {
      track(event, { profileId: profile.id });
      showToast(t('zelto_social_toast_text'));
    });

  return (
    <View style={styles.header}>
      <View style={layout.profile}>
        <Avatar picture={profile.picture} size={75} />
        <View style={layout.names}>
          <TextView
            fontSize="HeadelineM"
            fontType="Bold"
            textAlign="Left"
            isHeading
            nativeProps={{ numberOfLines: 1 }}
          >
            {profile.name}
          </TextView>
          <View style={layout.counts}>
            <Count
              count={profile.following}
              label={t('zelto_social_profile_following_txt')}
              onPress={getComingSoonHandler(SEGMENT_EVENTS_LENS.ZELTO_SOCIAL_TOUCH_FOLLOWINGS)}
            />
            <Count
              count={profile.followers}
              label={t('zelto_social_profile_followers_txt')}
              onPress={getComingSoonHandler(SEGMENT_EVENTS_LENS.ZELTO_SOCIAL_TOUCH_FOLLOWERS)}
            />
          </View>
        </View>
      </View>
      {!isBrief && <RichText text={profile.bio} />}
      {isBrief && profile.bio !== '' && (
        <TextView fontSize="BodyM" textAlign="Left">
          {profile.bio}
        </TextView>
      )}
      <View style={layout.buttons}>
        <View style={layout.button}>
          <NorvelaButton
            buttonType="SECONDARY"
            buttonSize="MEDIUM"
            text={t('zelto_social_profile_follow_btn')}
            showIcon
            icon={(size, fill) => <NorvelaSvg name="Person" width={size} height={size} color={{ fill }} />}
            onPress={getComingSoonHandler(SEGMENT_EVENTS_LENS.ZELTO_SOCIAL_TOUCH_FOLLOW_BUTTON)}
          />
        </View>
        <View style={layout.button}>
          <NorvelaButton
            buttonType="SECONDARY"
            buttonSize="MEDIUM"
            text={t('zelto_social_profile_dm_btn')}
            showIcon
            icon={(size, color) => <MessageIcon size={size} color={color} />}
            onPress={getComingSoonHandler(SEGMENT_EVENTS_LENS.ZELTO_SOCIAL_TOUCH_DM_BUTTON)}
          />
        </View>
      </View>
    </View>
  );
}

function Count({ count, label, onPress }: { count: number; label: string; onPress: () => void }) {
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [layout.count, pressed && layout.pressed]}
    >
      <TextView fontSize="BodyM" fontType="Bold">
        {count}
      </TextView>
      <TextView fontSize="BodyM" textColor="neutralLight">
        {label}
      </TextView>
    </Pressable>
  );
}

const layout = StyleSheet.create({
  loadError: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Spacing.space16V,
    padding: Spacing.space24H,
  },
  profile: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space16H },
  names: { flex: 1 },
  counts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: Spacing.space16H },
  count: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 4 },
  pressed: { opacity: 0.5 },
  buttons: { flexDirection: 'row', gap: Spacing.space12H },
  button: { flex: 1 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    header: {
      gap: Spacing.space16V,
      padding: Spacing.space20H,
      borderBottomWidth: 1,
      borderBottomColor: theme.stroke.neutralLighter,
    },
  });
