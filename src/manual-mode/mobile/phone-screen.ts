import { effect, inject } from '@angular/core';
import { DeviceBackService } from '@/core/dom/device-back';
import { IsDisplayService } from '@/ui/display/is-display-service';

/** A screen that large displays have no need of. To be called where it is made. */
export function leavePhoneScreenWith(leave: () => void): void {
  inject(DeviceBackService).registerScreenCallback(leave);
  const isDesktop = inject(IsDisplayService).isDesktopSignal;
  effect(() => {
    if (isDesktop()) leave();
  });
}
