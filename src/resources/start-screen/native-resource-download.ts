import { Component, DestroyRef, inject, type OnInit } from '@angular/core';
import { DeviceBackService } from '@/core/dom/device-back';
import { LogoWithName } from '@/ui/controls/labels/logo-with-name';
import { ProgressBar } from '@/ui/controls/status/progress-bar';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { OfflineTranslate } from '@/ui/offline-texts/offline-translate';
import { PortalService } from '@/ui/portal/portal-service';
import { ResourceDownloadCancelDialog } from './resource-download-dialogs';
import { StartSequence } from './start-sequence';

/** The first screen of every start with a chosen country: it shows how far the start has come. */
@Component({
  selector: 'lv-native-resource-download',
  imports: [LogoWithName, OfflineTranslate, ProgressBar],
  providers: [StartSequence],
  templateUrl: './native-resource-download.html',
  styleUrl: './native-resource-download.css',
})
export class NativeResourceDownloadComponent implements OnInit {
  protected readonly sequence = inject(StartSequence);

  constructor() {
    const portalService = inject(PortalService);
    inject(DeviceBackService).registerScreenCallback(() => void this.sequence.cancelDownload());
    inject(DestroyRef).onDestroy(() => {
      portalService.closeTopDialog(ResourceDownloadCancelDialog, DialogResult.Cancel);
    });
  }

  ngOnInit(): void {
    void this.sequence.start();
  }
}
