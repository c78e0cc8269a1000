import { useRoute } from '@react-navigation/native';
import { NorvelaSvg, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet } from 'react-native';
import { useUser } from '../core/user';
import { host } from '../host';
import { SEGMENT_EVENTS } from '../ui/events';
import { NetworkBottomsheet } from './NetworkBottomsheet';
import { NetworkIcon } from './NetworkIcon';

/** The pill of a header that tells the network and changes it. */
export function NetworkSelector({ isZurEnabled }: { isZurEnabled?: boolean }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const { name: section } = useRoute();
  const { selectedChain } = useUser();
  const [isOpen, setIsOpen] = useState(false);

  const open = () => {
    host.track(SEGMENT_EVENTS.SELECT_ORVANE_REQUEST_SWITCH_NETWORK, { section });
    setIsOpen(true);
  };
  return (
    <>
      <Pressable
        role="button"
        aria-label={`${selectedChain.name}. ${t('orvane_mobile_select_the_network')}`}
        testID="network-selector"
        hitSlop={2}
        onPress={open}
        style={({ pressed }) => [styles.pill, pressed && styles.pressed]}
      >
        <NetworkIcon network={selectedChain} size={24} />
        <NorvelaSvg
          name="ChevronDown"
          width={12}
          height={12}
          color={{ fill: theme.textColor.neutralLight }}
        />
      </Pressable>
      <NetworkBottomsheet
        isBottomsheetOpen={isOpen}
        onClose={() => setIsOpen(false)}
        isZurEnabled={isZurEnabled}
      />
    </>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    pill: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 8,
      height: 40,
      paddingHorizontal: 12,
      borderWidth: 1,
      borderRadius: 24,
      borderColor: theme.bg.neutralDark,
    },
    pressed: { opacity: 0.8 },
  });
