import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { watchDoubleTaps } from '@/core/dom/double-taps';
import { IconAddPageAfter } from '@/ui/icons/design-icons';
import { plainCommand } from './command';
import { CommandButton } from './command-button';

it.each([
  { what: 'adds pages once', isOnceInDoubleClick: true, runs: 1 },
  { what: 'takes two steps back', isOnceInDoubleClick: false, runs: 2 },
])('a double click $what', async ({ isOnceInDoubleClick, runs }) => {
  watchDoubleTaps(document);
  TestBed.configureTestingModule({ providers: [provideTranslateService({ lang: 'de' })] });
  const run = vi.fn();
  const look = { icon: IconAddPageAfter, text: 'ADD', canRun: signal(true), isOnceInDoubleClick };
  const command = TestBed.runInInjectionContext(() => plainCommand(look, run));
  const fixture = TestBed.createComponent(CommandButton);
  fixture.componentRef.setInput('command', command);
  await fixture.whenStable();
  const button = (fixture.nativeElement as HTMLElement).querySelector('button');
  for (const detail of [1, 2]) {
    button?.dispatchEvent(new MouseEvent('click', { bubbles: true, detail }));
  }
  expect(run).toHaveBeenCalledTimes(runs);
});
