import { navigationService, openScreen } from '@/app/shared/navigation';

/** Opens the card, and removes the screens of the finished flow from the stack. */
export function openCard(): void {
  navigationService.goHome();
  openScreen('Card');
}
