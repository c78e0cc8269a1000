import { useUser } from '../core/user';
import { host } from '../host';
import { SEGMENT_EVENTS } from '../ui/events';
import { cleanName, toCapitalize } from '../ui/formats';
import { ListItem, type ListItemProps } from '../ui/ListItem';
import { TokenLogo } from '../ui/RemotePicture';
import type { Dapp, DappCategory } from './directory';

interface DappRowProps extends Pick<ListItemProps, 'style'> {
  dapp: Dapp;
  /** Of the list in which it stands. */
  category: DappCategory;
}

/** An application of the directory. It opens in the browser. */
export function DappRow({ dapp, category, style }: DappRowProps) {
  const { name: network } = useUser().selectedChain;
  const name = cleanName(dapp.name);
  const open = () => {
    host.track(SEGMENT_EVENTS.SELECT_DAPP_DESTINATION, { name, url: dapp.website, category, network });
    host.openLink(dapp.website);
  };
  return (
    <ListItem
      icon={<TokenLogo uri={dapp.logo} symbol={name} />}
      title={name}
      subtitle={category === 'ALL' ? toCapitalize(dapp.categories?.[0]) : cleanName(dapp.description)}
      onPress={open}
      style={style}
    />
  );
}
