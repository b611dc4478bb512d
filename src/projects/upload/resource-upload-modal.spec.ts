import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import { SavePurpose } from '@/core/platform-services/redirect-to-screen-api';
import { UploadState } from '@/core/upload-state';
import { MobileUploadService } from './device/mobile-upload-service';
import { ResourceUploadModalComponent, type UploadDialogResult } from './resource-upload-modal';

it.each([
  ['ends it', true, 'CANCELED'],
  ['has no time to be pressed', false, 'FINISHED'],
])('while the full bars are shown, the button that cancels an upload %s', async (...values) => {
  const [, isPressed, outcome] = values;
  const full = { finished: 1, total: 1, fraction: 1, state: UploadState.Uploading };
  const uploads = { uploadMissingResources$: () => of(full) };
  TestBed.configureTestingModule({
    providers: [provideTranslateService(), { provide: MobileUploadService, useValue: uploads }],
  });
  const fixture = TestBed.createComponent(ResourceUploadModalComponent);
  const input = { images: [], uploadForProjectId: 'copy', resumeToProjectId: 'diary' };
  const result = new Promise<UploadDialogResult>((close, reject) => {
    const purpose = SavePurpose.SHOPPINGCART;
    fixture.componentInstance.onOverlayInit({ ...input, purpose }, close, reject);
  });
  await fixture.whenStable();
  const dialog: HTMLElement = fixture.nativeElement;
  const buttons = [...dialog.querySelectorAll('button')];
  if (isPressed) buttons.find((button) => button.textContent.includes('UPLOAD.CANCEL'))?.click();
  expect(await result).toEqual({ type: outcome });
});
