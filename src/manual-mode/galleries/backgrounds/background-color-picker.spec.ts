import { TestBed } from '@angular/core/testing';
import { ToastService } from '@/ui/toast/toast-service';
import { UserActionRunner } from '../../actions/user-action-runner';
import { ManualModeQuery } from '../../document/query';
import { posterDocument } from '../../testing/documents';
import { openDocument } from '../../testing/open-document';
import { withoutShop } from '../../testing/without-shop';
import { BackgroundColorPicker } from './background-color-picker';

const INVALID = 'COLORS.MY_COLORS.INVALID_STRING';

async function typeColor(color: string) {
  openDocument(posterDocument, withoutShop);
  const says = vi.spyOn(TestBed.inject(ToastService), 'translateAndDisplayMessage');
  const fixture = TestBed.createComponent(BackgroundColorPicker);
  const element = fixture.nativeElement as HTMLElement;
  const opener = element.querySelector<HTMLElement>('.opener');
  opener?.click();
  await fixture.whenStable();
  const field = element.querySelector('input');
  if (!field) throw new Error('It has not opened');
  field.value = color;
  field.dispatchEvent(new InputEvent('input', { bubbles: true }));
  const settle = async () => {
    await TestBed.inject(UserActionRunner).acquireIdlePromise();
    await fixture.whenStable();
  };
  const error = () => element.querySelector('[role=alert]');
  return { element, opener, field, says, settle, error };
}

const keptColors = () => TestBed.inject(ManualModeQuery).metadata().customColors;

it('says what is wrong with a colour that is left incomplete', async () => {
  const { opener, field, says, settle, error } = await typeColor('#12AB');
  await settle();
  expect(error()).toBeNull();
  field.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true }));
  await settle();
  expect(error()?.textContent).toContain(INVALID);
  document.body.click();
  await settle();
  expect(says).toHaveBeenCalledExactlyOnceWith(INVALID);
  expect(keptColors()).toEqual([]);
  opener?.click();
  await settle();
  expect(error()).toBeNull();
});

it('takes a whole colour also from those who only close it', async () => {
  const { opener, settle } = await typeColor('#12ABEF');
  opener?.click();
  await settle();
  expect(keptColors()).toEqual(['#12abef']);
});
