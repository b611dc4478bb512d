import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { CacheApi } from '@/core/platform-services/cache-api';
import { MemoryCacheApi } from '@/platform/testing/memory-cache-api';
import { ProjectTitleDialogComponent } from './project-title-dialog';

async function typeName(name: string, confirmWith: 'button' | 'Enter') {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(ProjectTitleDialogComponent);
  const close = vi.fn();
  fixture.componentInstance.onOverlayInit(
    { title: 'Summer', isCloudSave: true, savedProjectNames: ['Summer', 'Winter'] },
    close,
    vi.fn(),
  );
  await fixture.whenStable();
  const dialog: HTMLElement = fixture.nativeElement;
  const field = dialog.querySelector('input');
  if (!field) throw new Error('There is no field for the name');
  field.value = name;
  field.dispatchEvent(new Event('input'));
  await fixture.whenStable();
  if (confirmWith === 'Enter') {
    field.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true }));
  } else dialog.querySelector<HTMLElement>('.action-save')?.click();
  const error = dialog.querySelector('[role=alert]')?.textContent.trim();
  return { error, name: close.mock.lastCall?.[0] as unknown };
}

it.each([
  ['  Autumn ', { error: '', name: 'Autumn' }],
  ['Summer', { error: '', name: 'Summer' }],
  ['Winter ', { error: 'CLOUD.DIALOG.NAME.ERROR.ALREADY_USED', name: undefined }],
  ['  ', { error: 'CLOUD.DIALOG.NAME.ERROR.EMPTY', name: undefined }],
])('a project named "%s"', async (name, outcome) => {
  expect(await typeName(name, 'button')).toEqual(outcome);
  TestBed.resetTestingModule();
  expect(await typeName(name, 'Enter')).toEqual(outcome);
});

it('says once that Safari deletes what it stores', async () => {
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue('AppleWebKit Safari');
  vi.spyOn(navigator.storage, 'persisted').mockResolvedValue(false);
  TestBed.configureTestingModule({
    providers: [provideTranslateService(), { provide: CacheApi, useClass: MemoryCacheApi }],
  });
  const isTold = async () => {
    const fixture = TestBed.createComponent(ProjectTitleDialogComponent);
    const input = { title: 'Summer', isCloudSave: false, savedProjectNames: [] };
    fixture.componentInstance.onOverlayInit(input, vi.fn(), vi.fn());
    await fixture.whenStable();
    await fixture.whenStable();
    const dialog: HTMLElement = fixture.nativeElement;
    const { textContent } = dialog;
    dialog.querySelector<HTMLElement>('.action-save')?.click();
    return textContent.includes('PROJECTS.SAVE.DEVICE_HINT');
  };
  expect([await isTold(), await isTold()]).toEqual([true, false]);
});
