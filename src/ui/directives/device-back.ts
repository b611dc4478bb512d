import { Directive, inject, output } from '@angular/core';
import { DeviceBackService } from '@/core/dom/device-back';

/** Stands on what is only there while a list is open: a step back then closes the list. */
@Directive({ selector: '[lvDeviceBack]' })
export class DeviceBack {
  readonly lvDeviceBack = output();

  constructor() {
    inject(DeviceBackService).registerDialogCallback(() => this.lvDeviceBack.emit());
  }
}
