import { navigationService, openScreen } from '@/app/shared/navigation';

/** To the card. Nothing of the way that has ended there stays below it. */
export function openCard(): void {
  navigationService.goHome();
  openScreen('Card');
}
