import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { UnknownErrorRetryDialog } from '@/ui/dialogs/offline-dialogs';
import { PortalService } from '@/ui/portal/portal-service';
import { DesignerOnPostResourceDownload } from '@/platform/startup/designer-on-post-resource-download';
import { PostResourceDownloadService } from './post-resource-download';

function createService(...listeners: readonly (() => Promise<void>)[]) {
  const openDialog = vi.fn(async () => undefined);
  TestBed.configureTestingModule({
    providers: [
      { provide: PortalService, useValue: { openDialog } },
      ...listeners.map((onPostResourceDownload) => ({
        provide: DesignerOnPostResourceDownload,
        useValue: { onPostResourceDownload },
        multi: true,
      })),
    ],
  });
  return { service: TestBed.inject(PostResourceDownloadService), openDialog };
}

describe('PostResourceDownloadService', () => {
  it('asks to try again until every feature has its data, then never loads twice', async () => {
    const prices = vi.fn(async () => undefined);
    const fonts = vi.fn(async () => undefined).mockRejectedValueOnce(new Error('damaged'));
    const { service, openDialog } = createService(prices, fonts);

    await service.init();
    await service.init();

    expect(openDialog).toHaveBeenCalledExactlyOnceWith(UnknownErrorRetryDialog, {
      showCancel: false,
    });
    expect(prices).toHaveBeenCalledTimes(2);
    expect(service.isInitialized()).toBe(true);
  });

  it('lets a feature do without its data while there is no connection', async () => {
    const { service, openDialog } = createService(() =>
      Promise.reject(new HttpErrorResponse({ status: 0 })),
    );
    await service.init();
    expect(openDialog).not.toHaveBeenCalled();
    expect(service.isInitialized()).toBe(true);
  });
});
