import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { page, userEvent } from 'vitest/browser';
import { ColorSelector } from './color-selector';
import { InputColorWithPopup } from './input-color-with-popup';

const TRANSPARENT = '#00000000';

@Component({
  imports: [ColorSelector, InputColorWithPopup],
  template: `
    @if (inPopup()) {
      <lv-input-color-with-popup
        name="Hintergrund"
        [color]="color()"
        [closeAfterSelect]="true"
        [disabled]="disabled()"
        [predefinedColors]="colors"
        (colorChanged)="heard.push($event)"
        (colorPickerClosed)="heard.push('closed')"
      />
      <p>Daneben</p>
    } @else {
      <lv-color-selector
        [customColors]="['#aabbcc']"
        [predefinedColors]="colors"
        [selectedColor]="color()"
        [showTransparentColor]="true"
        (selectedColorChange)="heard.push($event); color.set($event.color)"
      />
    }
  `,
})
class Owner {
  readonly colors = ['#AABBCC', '#aabbcc', '#112233'];
  readonly color = signal('#aabbcc');
  readonly inPopup = signal(false);
  readonly disabled = signal(false);
  readonly heard: unknown[] = [];
}

async function show(inPopup: boolean) {
  TestBed.configureTestingModule({ providers: [provideTranslateService({})] });
  const fixture = TestBed.createComponent(Owner);
  fixture.componentInstance.inPopup.set(inPopup);
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  const all = (marker: string) =>
    Array.from(element.querySelectorAll<HTMLElement>(`[data-cy=${marker}]`));
  return { owner: fixture.componentInstance, element, all, settle: () => fixture.whenStable() };
}

describe('colour selector', () => {
  it('hears a typed colour only when it is whole, as it was typed', async () => {
    const { owner, all, element, settle } = await show(false);
    element.querySelector('input')?.select();
    await userEvent.keyboard('#1a');
    await settle();
    expect(all('color-input-error')).toHaveLength(1);
    expect(owner.heard).toEqual([]);
    await userEvent.keyboard('2B3c');
    await settle();
    expect(all('color-input-error')).toHaveLength(0);
    expect(owner.heard).toEqual([{ color: '#1a2B3c', newCustomColor: false }]);
    await userEvent.keyboard('{Backspace}d{Enter}');
    await settle();
    expect(owner.heard.slice(1)).toEqual([
      { color: '#1a2B3d', newCustomColor: false },
      { color: '#1a2B3d', newCustomColor: true },
    ]);
  });

  it('keeps a typed colour only after the click that ends the typing', async () => {
    const { owner, element } = await show(false);
    element.querySelector('input')?.select();
    await userEvent.keyboard('#1a2b3c');
    await page.getByRole('button', { name: '#112233' }).click();
    await expect
      .poll(() => owner.heard)
      .toEqual([
        { color: '#1a2b3c', newCustomColor: false },
        { color: '#112233', newCustomColor: false },
        { color: '#1a2b3c', newCustomColor: true },
      ]);
  });

  it('marks every cell of the chosen colour, however it is written', async () => {
    const { owner, all, element, settle } = await show(false);
    const marked = () => element.querySelectorAll('[aria-pressed=true]').length;
    expect(marked()).toBe(3);
    all('color-item-transparent')[0]?.click();
    await settle();
    expect(owner.heard).toEqual([{ color: TRANSPARENT, newCustomColor: false }]);
    expect(marked()).toBe(1);
    expect(element.querySelector('input')?.value).toBe('');
  });
});

describe('colour with a pop-up', () => {
  const open = () => page.getByRole('button', { name: 'Hintergrund' }).click();

  it('closes before it tells the choice', async () => {
    const { owner, all, settle } = await show(true);
    await open();
    await settle();
    all('color-item-predefined')[2]?.click();
    await settle();
    expect(owner.heard).toEqual(['closed', { color: '#112233', newCustomColor: false }]);
    expect(all('color-item-predefined')).toHaveLength(0);
  });

  it('closes once at clicks beside it and never opens while disabled', async () => {
    const { owner, all, settle } = await show(true);
    await open();
    await page.getByText('Daneben').click();
    await page.getByText('Daneben').click();
    expect(owner.heard).toEqual(['closed']);
    owner.disabled.set(true);
    await settle();
    (page.getByRole('button', { name: 'Hintergrund' }).element() as HTMLElement).click();
    await settle();
    expect(all('color-item-predefined')).toHaveLength(0);
  });
});
