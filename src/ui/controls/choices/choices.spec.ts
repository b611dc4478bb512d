import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { page, userEvent } from 'vitest/browser';
import { DeviceBackService } from '@/core/dom/device-back';
import { Checkbox2 } from './checkbox';
import { RadioButton, RadioButtonGroup } from './radio-button';
import { Select, SelectOption } from './select';
import { Switch } from './switch';

@Component({
  imports: [Checkbox2, RadioButton, RadioButtonGroup, Select, SelectOption, Switch],
  template: `
    <lv-radio-button-group [value]="radio()" (valueChange)="heard.push($event)">
      <div><lv-radio-button value="a">Matt</lv-radio-button></div>
      <lv-radio-button value="x" disabled>Samt</lv-radio-button>
      <lv-radio-button value="b" [disabled]="'false'">Glanz</lv-radio-button>
    </lv-radio-button-group>
    <lv-select
      title="Format"
      [labelMapper]="labelMapper()"
      [value]="format()"
      (valueChange)="heard.push($event)"
    >
      <lv-select-option [value]="3">Klein</lv-select-option>
      <lv-select-option [value]="4">Groß</lv-select-option>
    </lv-select>
    <lv-switch
      labelOn="An"
      labelOff="Aus"
      [value]="isOn()"
      (valueChange)="heard.push($event); follows() && isOn.set($event)"
    />
    <label>
      Alle
      <lv-checkbox2 [checked]="checked()" (checkedChange)="heard.push($event)" />
    </label>
  `,
})
class Owner {
  readonly radio = signal('c');
  readonly format = signal<number | undefined>(undefined);
  readonly labelMapper = signal<((value: number) => string) | undefined>(undefined);
  readonly isOn = signal(true);
  readonly follows = signal(true);
  readonly checked = signal<boolean | 'Indeterminate'>('Indeterminate');
  readonly heard: unknown[] = [];
}

async function show() {
  const fixture = TestBed.createComponent(Owner);
  await fixture.whenStable();
  return { owner: fixture.componentInstance, settle: () => fixture.whenStable() };
}

const isChecked = (name: string) =>
  page.getByRole('radio', { name }).element().getAttribute('aria-checked') === 'true';

describe('radio buttons', () => {
  it('check what is clicked, once, and never what is disabled', async () => {
    const { owner } = await show();
    expect(isChecked('Matt')).toBe(false);
    await page.getByRole('radio', { name: 'Matt' }).click();
    await page.getByRole('radio', { name: 'Matt' }).click();
    (page.getByRole('radio', { name: 'Samt' }).element() as HTMLElement).click();
    expect(owner.heard).toEqual(['a']);
    expect(isChecked('Matt')).toBe(true);
  });

  it('follow the arrow keys past a disabled one, and the owner without an echo', async () => {
    const { owner, settle } = await show();
    await page.getByRole('radio', { name: 'Matt' }).click();
    await userEvent.keyboard('{ArrowDown}');
    expect(owner.heard).toEqual(['a', 'b']);
    owner.radio.set('a');
    await settle();
    expect(isChecked('Matt')).toBe(true);
    expect(owner.heard).toEqual(['a', 'b']);
  });
});

describe('select', () => {
  const button = () => page.getByRole('button', { name: /Format/ });

  it('shows a dash, the value, or what the mapper makes of it', async () => {
    const { owner, settle } = await show();
    const texts: string[] = [];
    const read = async () => {
      await settle();
      texts.push(button().element().textContent.trim());
    };
    await read();
    owner.format.set(3);
    await read();
    owner.labelMapper.set((value) => `A${value}`);
    await read();
    owner.labelMapper.set(() => '');
    await read();
    expect(texts).toEqual(['-', '3', 'A3', '-']);
  });

  it('is used by keyboard alone and gives the focus back', async () => {
    const { owner } = await show();
    (button().element() as HTMLElement).focus();
    await userEvent.keyboard('{ArrowDown}');
    await userEvent.keyboard('{ArrowDown}');
    await userEvent.keyboard('{Enter}');
    expect(owner.heard).toEqual([4]);
    expect(document.activeElement).toBe(button().element());
    expect(button().element().getAttribute('aria-expanded')).toBe('false');
  });

  it('shows its list inside the window, in whatever corner it stands', async () => {
    await show();
    const host = button().element().closest('lv-select') as HTMLElement;
    host.style.cssText = 'position: fixed; right: 0; bottom: 0';
    await button().click();
    const list = page.getByRole('listbox').element();
    await vi.waitFor(() => {
      const { right, bottom } = list.getBoundingClientRect();
      expect(right).toBeLessThanOrEqual(innerWidth);
      expect(bottom).toBeLessThanOrEqual(host.getBoundingClientRect().top);
    });
  });

  const clickBeside = () =>
    (document.elementFromPoint(innerWidth - 5, innerHeight - 5) as HTMLElement).click();
  const stepBack = () => TestBed.inject(DeviceBackService).send();

  it.each([
    ['a click beside it', clickBeside],
    ['a step back', stepBack],
  ])('closes at %s, which reaches nothing else', async (_, leave) => {
    const { owner } = await show();
    const leaveScreen = vi.fn();
    TestBed.runInInjectionContext(() =>
      TestBed.inject(DeviceBackService).registerScreenCallback(leaveScreen),
    );
    await button().click();
    leave();
    await expect.element(button()).toHaveAttribute('aria-expanded', 'false');
    expect(owner.heard).toEqual([]);
    expect(leaveScreen).not.toHaveBeenCalled();

    stepBack();
    expect(leaveScreen).toHaveBeenCalledOnce();
  });
});

describe('switch', () => {
  it('moves only when the owner agrees', async () => {
    const { owner, settle } = await show();
    const box = page.getByRole('switch').element() as HTMLInputElement;
    owner.follows.set(false);
    await page.getByText('An', { exact: true }).click();
    expect(box.checked).toBe(true);
    owner.follows.set(true);
    await page.getByText('An', { exact: true }).click();
    await settle();
    expect(box.checked).toBe(false);
    expect(owner.heard).toEqual([false, false]);
    expect(page.getByText('Aus').elements()).toHaveLength(1);
  });
});

describe('checkbox', () => {
  it('leaves the third state for unchecked', async () => {
    const { owner } = await show();
    const box = page.getByRole('checkbox').element() as HTMLInputElement;
    expect(box.indeterminate).toBe(true);
    box.click();
    expect([box.indeterminate, box.checked]).toEqual([false, false]);
    expect(owner.heard).toEqual([false]);
  });

  it('changes only when the owner agrees', async () => {
    const { owner, settle } = await show();
    const box = page.getByRole('checkbox').element() as HTMLInputElement;
    owner.checked.set(false);
    await settle();
    box.click();
    expect([box.checked, owner.heard]).toEqual([false, [true]]);
    owner.checked.set(true);
    await settle();
    expect(box.checked).toBe(true);
  });
});
