import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { UserActionRunner } from '../../actions/user-action-runner';
import { ManualModeSelectionQuery } from '../../model/manual-mode-selection';
import { posterDocument } from '../../testing/documents';
import { openDocument } from '../../testing/open-document';
import { withoutShop } from '../../testing/without-shop';
import { TopMenu } from './top-menu';

async function show(width: number) {
  openDocument(posterDocument, [provideHttpClient(), ...withoutShop]);
  const fixture = TestBed.createComponent(TopMenu);
  const element = fixture.nativeElement as HTMLElement;
  element.style.width = `${width}px`;
  await fixture.whenStable();
  const press = async (role: string, name: string) => {
    const buttons = [...element.querySelectorAll<HTMLElement>(role)];
    buttons.find((each) => [each.ariaLabel, each.textContent.trim()].includes(name))?.click();
    await TestBed.inject(UserActionRunner).acquireIdlePromise();
    await fixture.whenStable();
  };
  return { element, press };
}

it('runs commands, and shows those of the chosen tab', async () => {
  const { element, press } = await show(1400);
  const alignLeft = () => element.querySelector('[aria-label$=ALIGN_LEFT]');
  await press('button', 'MANUAL_MODE.ACTION.SELECT_ALL');
  expect(TestBed.inject(ManualModeSelectionQuery).selectedNodeIds()).toEqual(['photo', 'text']);
  expect(alignLeft()).toBeNull();
  await press('[role=tab]', 'MANUAL_MODE.TABS.OBJECT');
  expect(alignLeft()).not.toBeNull();
});

it('keeps the names of commands for screen readers where there is only room for icons', async () => {
  const labels = async (width: number) => {
    const { element } = await show(width);
    const copy = element.querySelector<HTMLElement>('[aria-label="MANUAL_MODE.ACTION.COPY"]');
    return copy?.textContent.trim();
  };
  expect(await labels(3000)).toBe('MANUAL_MODE.ACTION.COPY');
  TestBed.resetTestingModule();
  expect(await labels(500)).toBe('');
});
