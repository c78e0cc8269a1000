import { Loader } from '@zelto/norvela';
import { getAccountValidation } from '@/api/actions/validationActions';
import type { RootState } from '@/store/rootReducer';
import type { AppDispatch } from '@/store/store';
import { BrivoWebview } from './BrivoWebview';
import { useBrivoWebview } from './useBrivoWebview';

interface ValidationWebviewProps extends Pick<RootState, 'validation' | 'account' | 'user'> {
  country: string;
  currentSchema: string;
  dispatch: AppDispatch;
  /** Leaves the identity check. */
  onExit: () => void;
  /** Asks whether to leave. */
  onPressBack: () => void;
}

/** Identity check on a web page, for validations that the application has no steps for. */
export function ValidationWebview({
  validation,
  account,
  user,
  country,
  currentSchema,
  dispatch,
  onExit,
  onPressBack,
}: ValidationWebviewProps) {
  const kycId = account.data.kyc_id ?? '';
  const handleExit = () => {
    onExit();
    dispatch(getAccountValidation(kycId));
  };
  const webviewProps = useBrivoWebview(handleExit, onPressBack);
  if (!validation.jwtKycToken) return <Loader />;
  return (
    <BrivoWebview
      {...webviewProps}
      token={validation.jwtKycToken}
      kycId={kycId}
      country={country}
      schema={currentSchema}
      language={user.data?.language ?? ''}
      showExitModal={onPressBack}
      loader={<Loader />}
    />
  );
}
