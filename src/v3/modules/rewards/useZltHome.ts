import { useEffect, useEffectEvent, useState } from 'react';
import { useSelector } from 'react-redux';
import { getInitialData, onRecolect, onRecolectAirdrop } from '@/api/actions/zltActions';
import { requireValidation } from '@/app/shared/validationPrompt';
import type { ResourceState } from '@/money/resources/resourceState';
import type { RootState } from '@/store/rootReducer';
import type { ZltMission } from '@/store/slices/zlt';
import { useAppDispatch } from '@/store/useAppDispatch';
import { navigateTo } from './missionRoutes';

export function useZltHome() {
  const dispatch = useAppDispatch();
  const zlt = useSelector((state: RootState) => state.zlt);
  const [refreshing, setRefreshing] = useState(false);
  const [hasLoaded, setLoaded] = useState(false);

  const load = async () => {
    const { status } = await dispatch(getInitialData());
    if (status === 'done') setLoaded(true);
  };
  const loadOnMount = useEffectEvent(load);
  useEffect(() => {
    loadOnMount();
  }, []);

  // The home screen loads only the rewards to claim, not the missions. Missions from an earlier visit are
  // shown until the new ones arrive.
  const isLoaded = hasLoaded || zlt.areasExplorer.length + zlt.areasExplored.length > 0;
  const isError = Boolean(zlt.error) && !zlt.loading;
  let state: ResourceState = 'loading';
  if (isLoaded) state = 'success';
  else if (isError) state = 'error';

  return {
    ...zlt,
    state,
    refreshing,
    load,
    refresh: async () => {
      setRefreshing(true);
      await load();
      setRefreshing(false);
    },
    claim: (mission: ZltMission) => dispatch(onRecolect(mission)),
    claimAirdrop: () => dispatch(onRecolectAirdrop()),
    explore: ({ key }: ZltMission) =>
      dispatch(requireValidation('short', () => navigateTo(key), 'zlt_home_title_explore')),
  };
}
