import { useTranslation } from 'react-i18next';
import { useUser } from '../core/user';
import { host } from '../host';
import { SEGMENT_EVENTS } from '../ui/events';
import { cleanName, toCapitalize } from '../ui/formats';
import { ListItem, type ListItemProps } from '../ui/ListItem';
import { TokenLogo } from '../ui/RemoteImage';
import { DAPP_CATEGORIES, type Dapp, type DappCategory } from './directory';

interface DappRowProps extends Pick<ListItemProps, 'style'> {
  dapp: Dapp;
  /** The category of the list that contains this row. */
  category: DappCategory;
}

/** Row of an application in the directory. A press opens the application in the browser. */
export function DappRow({ dapp, category, style }: DappRowProps) {
  const { name: network } = useUser().selectedChain;
  const { t } = useTranslation();
  const name = cleanName(dapp.name);

  const getCategoryLabel = () => {
    const [firstCategory] = dapp.categories ?? [];
    const knownCategory = DAPP_CATEGORIES.find(({ key }) => key === firstCategory?.toUpperCase());
    return knownCategory ? t(knownCategory.labelKey) : toCapitalize(firstCategory);
  };
  const handlePress = () => {
    host.track(SEGMENT_EVENTS.SELECT_DAPP_DESTINATION, { name, url: dapp.website, category, network });
    host.openLink(dapp.website);
  };

  return (
    <ListItem
      icon={<TokenLogo uri={dapp.logo} symbol={name} />}
      title={name}
      subtitle={category === 'ALL' ? getCategoryLabel() : cleanName(dapp.description)}
      onPress={handlePress}
      style={style}
    />
  );
}
