import { BottomSheet, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { useCashbackPolicy } from '@/money/card/useCashbackPolicy';
import { accountCurrencySelector } from '@/store/selectors';
import { CardMovementsDetail } from './CardMovementsDetail';
import type { MovementSheets } from './useMovementSheets';

/** Bottom sheets over a list of transactions: the details, and why paying in another currency has a fee. */
export function CardMovementsDetailBottomSheet(props: MovementSheets) {
  const { t } = useTranslation();
  const currency = useSelector(accountCurrencySelector);
  const { percentageFiat } = useCashbackPolicy();
  const { id, showHelpBottomSheet, handleOpenHelpBottomSheet } = props;

  return (
    <>
      {id !== undefined && <CardMovementsDetail {...props} id={id} />}
      <BottomSheet
        show={showHelpBottomSheet}
        onClose={handleOpenHelpBottomSheet}
        title={t('zelto_card_movements_details_tooltip_title')}
      >
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
          {percentageFiat
            ? t('zelto_card_movements_details_tooltip_description', {
                currency,
                shortCurrency: currency,
                percentage: percentageFiat,
              })
            : t('zelto_card_movements_details_tooltip_no_cashback', { currency })}
        </TextView>
      </BottomSheet>
    </>
  );
}
