import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { userEvent } from 'vitest/browser';
import { Portal } from '@/ui/portal/portal';
import { PortalService } from '@/ui/portal/portal-service';
import { RenameProjectDialog } from './rename-project-dialog';

it('takes what is typed for the old name, and presses no other button by Enter', async () => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  TestBed.createComponent(Portal);
  const application = TestBed.inject(ApplicationRef);
  await application.whenStable();
  const opener = document.body.appendChild(document.createElement('button'));
  const press = vi.fn();
  opener.addEventListener('click', press);
  opener.focus();
  const pending = TestBed.inject(PortalService).openDialog(RenameProjectDialog, {
    name: 'Sommer',
    savedProjectNames: [],
  });
  await application.whenStable();
  await userEvent.keyboard('Winter{Enter}');
  await expect(pending).resolves.toBe('Winter');
  expect(press).not.toHaveBeenCalled();
  opener.remove();
});
