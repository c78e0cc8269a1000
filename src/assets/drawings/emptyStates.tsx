import { G } from 'react-native-svg';
import { illustration } from './drawing';
import { Panel, Words } from './kit/charts';
import { Coin } from './kit/coin';
import { Halo } from './kit/ground';
import { Wallet } from './kit/money';
import { Magnifier } from './kit/objects';
import { violet } from './palette';

export const Empty = illustration(180, 150, () => (
  <G>
    <Halo x={90} y={76} size={66} />
    <Panel x={82} y={70} width={104} height={84}>
      <Words x={16} y={18} width={40} size={7} fill={violet[350]} />
      <Words x={16} y={34} width={72} />
      <Words x={16} y={46} width={58} />
    </Panel>
    <Magnifier x={118} y={94} s={0.74} />
  </G>
));

export const EmptyList = illustration(180, 150, () => (
  <G>
    <Halo x={90} y={76} size={66} />
    <Panel x={90} y={74} width={110} height={92}>
      {[16, 40, 64].map((y) => (
        <G key={y}>
          <Words x={14} y={y} width={12} size={12} fill={violet[300]} />
          <Words x={34} y={y + 3} width={58} fill={violet[350]} />
        </G>
      ))}
    </Panel>
  </G>
));

export const EmptyStateWallet = illustration(180, 150, () => (
  <G>
    <Halo x={90} y={76} size={66} />
    <Wallet x={88} y={80} s={0.86} />
    <Coin x={88} y={20} s={0.8} tone="gray" mark="none" />
  </G>
));
