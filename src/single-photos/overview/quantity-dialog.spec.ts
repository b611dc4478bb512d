import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { userEvent } from 'vitest/browser';
import { Portal } from '@/ui/portal/portal';
import { PortalService } from '@/ui/portal/portal-service';
import { SinglePhotosQuantityDialog } from './quantity-dialog';

it.each([
  ['takes a typed quantity', '12{Enter}', 12],
  ['shows that there are no halves', '2,5{Enter}{Escape}', undefined],
  ['takes the whole ones then', '2,5{Enter}{Enter}', 2],
  ['shows a quantity that had to be corrected first', '1000{Enter}{Escape}', undefined],
  ['takes the corrected one with another press', '1000{Enter}{Enter}', 999],
])('%s by Enter', async (_case, keys, answer) => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  TestBed.createComponent(Portal);
  const application = TestBed.inject(ApplicationRef);
  await application.whenStable();
  const opener = document.body.appendChild(document.createElement('button'));
  const press = vi.fn();
  opener.addEventListener('click', press);
  opener.focus();
  const pending = TestBed.inject(PortalService).openDialog(SinglePhotosQuantityDialog, 1);
  await application.whenStable();
  await userEvent.keyboard(keys);
  await expect(pending).resolves.toBe(answer);
  expect(press).not.toHaveBeenCalled();
  opener.remove();
});
