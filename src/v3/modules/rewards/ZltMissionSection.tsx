import {
  Card,
  NorvelaButton,
  NorvelaSvg,
  type NorvelaSvgName,
  Spacing,
  TextView,
  useTheme,
} from '@zelto/norvela';
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { MiniZlt } from '@/assets/drawings/genericCoins';
import { SectionTitle } from '@/components/SectionTitle';
import { useMoney } from '@/money/useMoney';
import type { ZltMission } from '@/store/slices/zlt';
import { leadsSomewhere } from './missionRoutes';

const SHOWN_AT_FIRST = 2;

interface ZltMissionSectionProps {
  title: string;
  missions: readonly ZltMission[];
  renderMission: (mission: ZltMission) => ReactNode;
}

/** Missions of one kind; the first of them until somebody wants to see all. */
export function ZltMissionSection({ title, missions, renderMission }: ZltMissionSectionProps) {
  const { t } = useTranslation();
  const [showsAll, setShowsAll] = useState(false);
  if (missions.length === 0) return null;
  const shown = showsAll ? missions : missions.slice(0, SHOWN_AT_FIRST);
  return (
    <Card style={styles.card}>
      <SectionTitle>{title}</SectionTitle>
      {shown.map(renderMission)}
      {missions.length > SHOWN_AT_FIRST && (
        <NorvelaButton
          buttonType="TEXT_LINK"
          buttonSize="MEDIUM"
          text={t(showsAll ? 'zlt_home_see_less' : 'zlt_home_see_all')}
          aria-expanded={showsAll}
          onPress={() => setShowsAll(!showsAll)}
        />
      )}
    </Card>
  );
}

interface MissionProps {
  mission: ZltMission;
}

/** The mission's own texts are in the language in which it was loaded. */
function Texts({ mission: { key, disable } }: MissionProps) {
  const { t } = useTranslation();
  return (
    <View style={styles.texts}>
      <TextView fontSize="BodyM" fontType="Bold" textAlign="Left">
        {t(`action_title_${key}`)}
      </TextView>
      <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
        {t(`action_subtitle_${key}`)}
        {disable && ` ${t('action_subtitle_only_web')}`}
      </TextView>
    </View>
  );
}

function Icon({ mission: { Img, active } }: MissionProps) {
  const { theme } = useTheme();
  return (
    <NorvelaSvg
      name={Img as NorvelaSvgName}
      width={26}
      height={26}
      color={{ fill: theme.textColor[active ? 'primary' : 'neutralLight'] }}
    />
  );
}

function Reward({ mission: { zlt, active } }: MissionProps) {
  const { amount } = useMoney();
  return (
    <TextView fontSize="BodyM" textColor={active ? 'primary' : 'neutralLight'} textAlign="Right">
      {`+${amount({ amount: zlt, currency: 'ZLT', always: true })}`}
    </TextView>
  );
}

interface ClaimableMissionProps extends MissionProps {
  isClaiming: boolean;
  onClaim: () => void;
}

export function ClaimableMission({ mission, isClaiming, onClaim }: ClaimableMissionProps) {
  const { t } = useTranslation();
  const { amount } = useMoney();
  return (
    <View style={styles.row}>
      <View style={styles.coin}>
        <MiniZlt width={34} height={34} />
        <TextView fontSize="BodyS" fontType="Bold" textColor="primary">
          {`+${amount({ amount: mission.zlt, currency: 'ZLT', numbersOnly: true, always: true })}`}
        </TextView>
      </View>
      <Texts mission={mission} />
      <View>
        <NorvelaButton
          buttonType="SECONDARY"
          buttonSize="SMALL"
          text={t('zlt_home_banner_button')}
          aria-label={`${t('zlt_home_banner_button')}: ${t(`action_title_${mission.key}`)}`}
          testID={`btn-claim-${mission.key}`}
          disabled={isClaiming}
          onPress={onClaim}
        />
      </View>
    </View>
  );
}

export function OpenMission({ mission, onPress }: MissionProps & { onPress: () => void }) {
  const { theme } = useTheme();
  const canBeDone = !mission.disable && leadsSomewhere(mission.key);
  return (
    <Pressable
      role={canBeDone ? 'button' : undefined}
      disabled={!canBeDone}
      testID={`mission-${mission.key}`}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <Icon mission={mission} />
      <Texts mission={mission} />
      <Reward mission={mission} />
      {canBeDone && (
        <NorvelaSvg name="ChevronRight" width={10} height={10} color={{ fill: theme.textColor.primary }} />
      )}
    </Pressable>
  );
}

export function DoneMission({ mission }: MissionProps) {
  const { theme } = useTheme();
  return (
    <View style={styles.row} testID={`done-${mission.key}`}>
      <Icon mission={mission} />
      <Texts mission={mission} />
      <Reward mission={mission} />
      <NorvelaSvg name="Success" width={18} height={18} color={{ fill: theme.textColor.success }} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: Spacing.space8V },
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H, minHeight: 60 },
  texts: { flex: 1, gap: 2 },
  coin: { alignItems: 'center', minWidth: 40 },
  pressed: { opacity: 0.6 },
});
