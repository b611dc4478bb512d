import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { cdp } from 'vitest/browser';
import { Logger } from '@/core/logger/logger';
import { InputTextComponent } from './input-text';

@Component({
  imports: [InputTextComponent],
  template: `
    <lv-input-text
      title="Name"
      [characterLimit]="10"
      [multiLine]="multiLine()"
      [maxLines]="3"
      [inputModel]="text()"
      (inputModelChange)="heard.push($event); text.set($event)"
    />
  `,
})
class Owner {
  readonly text = signal<string | undefined>(undefined);
  readonly multiLine = signal(false);
  readonly heard: string[] = [];
}

const warn = vi.fn();

async function show() {
  TestBed.configureTestingModule({ providers: [{ provide: Logger, useValue: { warn } }] });
  const fixture = TestBed.createComponent(Owner);
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  const field = () => element.querySelector('input, textarea') as HTMLInputElement;
  /** Changes the text the way a paste by script does, past the field's own limit. */
  const change = (text: string) => {
    field().value = text;
    field().dispatchEvent(new Event('input'));
    return fixture.whenStable();
  };
  return { owner: fixture.componentInstance, element, field, change, settle: fixture };
}

describe('text input', () => {
  it('takes a change back whole when it makes the text too long', async () => {
    const { owner, field, change } = await show();
    await change('Am See');
    await change('Am See im Sommer');
    expect(field().value).toBe('Am See');
    expect(owner.heard).toEqual(['Am See']);
  });

  it('tells its owner the same text again after the owner has replaced it', async () => {
    const { owner, field, change, settle } = await show();
    await change('Am See');
    owner.text.set('');
    await settle.whenStable();
    await change('Am See');
    expect(owner.heard).toEqual(['Am See', 'Am See']);
    owner.text.set('Im Wald');
    await settle.whenStable();
    await change('Im Wald und am See');
    expect(field().value).toBe('Im Wald');
  });

  it('cuts the very first text and says so in the log', async () => {
    const { owner, field, change, element } = await show();
    await change('Ein langer Sommer');
    expect(field().value).toBe('Ein langer');
    expect(owner.heard).toEqual(['Ein langer']);
    expect(warn).toHaveBeenCalledOnce();
    expect(element.textContent).toContain('10 / 10');
  });

  it('lets composed words cost none of the letters behind them', async () => {
    const { owner, field, settle } = await show();
    owner.text.set('Am See 26');
    await settle.whenStable();
    field().focus();
    field().setSelectionRange(3, 3);
    const input = cdp() as { send(method: string, parameters: object): Promise<unknown> };
    const word = { text: 'schönen ', selectionStart: 8, selectionEnd: 8 };
    await input.send('Input.imeSetComposition', word);
    await input.send('Input.insertText', { text: word.text });
    await settle.whenStable();
    expect(field().value).toMatch(/^Am .?See 26$/);
    expect(owner.text()).toBe(field().value);
  });

  it('grows with its lines up to the limit', async () => {
    const { owner, field, change, settle } = await show();
    owner.multiLine.set(true);
    await settle.whenStable();
    const heights: number[] = [];
    for (const text of ['1', '1\n2', '1\n2\n3', '1\n2\n3\n4']) {
      await change(text);
      heights.push(field().offsetHeight);
    }
    const [one = 0, two = 0, three = 0, four = 0] = heights;
    expect(two).toBeGreaterThan(one);
    expect(three).toBeGreaterThan(two);
    expect(four).toBe(three);
  });
});
