import { useAppSelector } from '@/foundation/store/hooks';
import { SettingsPaymentCardItem, type SettingsPaymentCardItemProps } from '@/ui/rows/SettingsPaymentCardItem';
import type { CardInfo } from '../records';
import { defaultCardOf } from '../selectors';
import { getBrandLogo } from '../shared/card-brands';

export const LOGO_SIZE = { width: 38, height: 25 };

export function SavedCardRow({ card, ...row }: { card: CardInfo } & SettingsPaymentCardItemProps) {
  const isDefault = useAppSelector(defaultCardOf) === card.id;
  return (
    <SettingsPaymentCardItem
      {...row}
      leftIcon={{ url: getBrandLogo(card.brand), ...LOGO_SIZE }}
      rightText={isDefault ? 'Default' : undefined}
      value={`****${card.last4}`}
    />
  );
}
