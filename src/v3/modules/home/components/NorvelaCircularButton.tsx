import { RoundAction } from '@zelto/norvela';
import { setData } from '@/api/actions/opsActions';
import { SpecialCoins } from '@/app/shared/currencyKinds';
import { MenuIcon } from '@/components/MenuIcon';
import { useAppDispatch } from '@/store/useAppDispatch';

const ICON_SIZE = 24;

interface NorvelaCircularButtonProps {
  text: string;
  iconName?: string;
  iconUrl?: string;
  iconSize?: number;
  testId?: string;
  onHandlePress: () => void;
}

/** Round button for an operation or another entry of the menu. */
export function NorvelaCircularButton({
  text,
  iconName,
  iconUrl,
  iconSize = ICON_SIZE,
  testId,
  onHandlePress,
}: NorvelaCircularButtonProps) {
  const dispatch = useAppDispatch();

  const handlePress = () => {
    // `SellCryptoAmount` preselects this coin, the exchange's own dollar, if the customer has any.
    dispatch(setData({ ticker: SpecialCoins.ZQD, name: SpecialCoins.ZQD }));
    onHandlePress();
  };

  return (
    <RoundAction
      title={text}
      testID={testId}
      icon={() => <MenuIcon name={iconName} uri={iconUrl} size={iconSize} />}
      onPress={handlePress}
    />
  );
}
