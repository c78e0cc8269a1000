import {
  Card,
  NorvelaButton,
  NorvelaSvg,
  type NorvelaSvgName,
  PressGuard,
  Spacing,
  TextView,
  useTheme,
} from '@zelto/norvela';
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { MiniZlt } from '@/assets/drawings/genericCoins';
import { SectionTitle } from '@/components/SectionTitle';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import type { ZltMission } from '@/store/slices/zlt';
import { hasMissionScreen } from './missionRoutes';

const COLLAPSED_LENGTH = 2;

interface ZltMissionSectionProps {
  title: string;
  missions: readonly ZltMission[];
  renderMission: (mission: ZltMission) => ReactNode;
}

/** Card with missions of one kind. Shows only the first ones until the customer asks for all. */
export function ZltMissionSection({ title, missions, renderMission }: ZltMissionSectionProps) {
  const { t } = useTranslation();
  const [isExpanded, setExpanded] = useState(false);
  if (missions.length === 0) return null;

  const visibleMissions = isExpanded ? missions : missions.slice(0, COLLAPSED_LENGTH);
  return (
    <Card style={styles.card}>
      <SectionTitle>{title}</SectionTitle>
      {visibleMissions.map(renderMission)}
      {missions.length > COLLAPSED_LENGTH && (
        <NorvelaButton
          buttonType="TEXT_LINK"
          buttonSize="MEDIUM"
          text={t(isExpanded ? 'zlt_home_see_less' : 'zlt_home_see_all')}
          aria-expanded={isExpanded}
          onPress={() => setExpanded(!isExpanded)}
        />
      )}
      {/* Keeps a double press from also claiming the mission that moves up after a claim. */}
      <PressGuard sight={visibleMissions.map(({ id }) => id).join()} />
    </Card>
  );
}

interface MissionProps {
  mission: ZltMission;
}

interface RowProps extends MissionProps {
  /** In place of the mission's own icon. */
  picture?: ReactNode;
  /** At the end of the row. */
  mark?: ReactNode;
  /** Beside the reward. */
  children?: ReactNode;
}

/**
 * A mission and its reward. Translates the texts itself, because those in `mission` keep the language in
 * which the mission was loaded.
 */
function Row({ mission: { key, disable, zlt, active, Img }, picture, mark, children }: RowProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { format } = useMoneyFormat();
  const color = active ? 'primary' : 'neutralLight';
  return (
    <>
      {picture ?? (
        <NorvelaSvg
          name={Img as NorvelaSvgName}
          width={26}
          height={26}
          color={{ fill: theme.textColor[color] }}
        />
      )}
      <View style={styles.texts}>
        <TextView fontSize="BodyM" fontType="Bold" textAlign="Left">
          {t(`action_title_${key}`)}
        </TextView>
        <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
          {t(`action_subtitle_${key}`)}
          {disable && ` ${t('action_subtitle_only_web')}`}
        </TextView>
        <View style={styles.reward}>
          <TextView fontSize="BodyM" fontType="Bold" textColor={color} textAlign="Left">
            {`+${format({ value: zlt, currency: 'ZLT' })}`}
          </TextView>
          {children}
        </View>
      </View>
      {mark}
    </>
  );
}

interface ClaimableMissionProps extends MissionProps {
  isClaiming: boolean;
  onClaim: () => void;
}

export function ClaimableMission({ mission, isClaiming, onClaim }: ClaimableMissionProps) {
  const { t } = useTranslation();
  return (
    <Pressable
      // Screen readers use the button inside, which does the same.
      accessible={false}
      tabIndex={-1}
      disabled={isClaiming}
      onPress={onClaim}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <Row mission={mission} picture={<MiniZlt width={36} height={36} />}>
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
      </Row>
    </Pressable>
  );
}

export function OpenMission({ mission, onPress }: MissionProps & { onPress: () => void }) {
  const { theme } = useTheme();
  const canBeDone = !mission.disable && hasMissionScreen(mission.key);
  const chevron = (
    <NorvelaSvg name="ChevronRight" width={12} height={12} color={{ fill: theme.textColor.primary }} />
  );
  return (
    <Pressable
      role={canBeDone ? 'button' : undefined}
      disabled={!canBeDone}
      testID={`mission-${mission.key}`}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <Row mission={mission} mark={canBeDone && chevron} />
    </Pressable>
  );
}

export function DoneMission({ mission }: MissionProps) {
  const { theme } = useTheme();
  return (
    <View style={styles.row} testID={`done-${mission.key}`}>
      <Row
        mission={mission}
        mark={<NorvelaSvg name="Success" width={18} height={18} color={{ fill: theme.textColor.success }} />}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: Spacing.space8V },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.space12H,
    paddingVertical: Spacing.space8V,
  },
  texts: { flex: 1, gap: 2 },
  reward: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
  },
  pressed: { opacity: 0.6 },
});
