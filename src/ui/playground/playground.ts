import { NgComponentOutlet } from '@angular/common';
import { Component, inject, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Portal } from '../portal/portal';
import { addTexts, languages } from './playground-texts';
import type { Language } from './playground-texts';
import { samples } from './samples';

/** An address such as `#Buttons` shows that sample alone. */
const wantedSample = (): string => decodeURIComponent(location.hash.slice(1));

@Component({
  selector: 'lv-playground',
  imports: [NgComponentOutlet, Portal],
  templateUrl: './playground.html',
  styleUrl: './playground.css',
  host: { '(window:hashchange)': 'wanted.set(readWanted())' },
})
export class Playground {
  private readonly translate = inject(TranslateService);

  protected readonly samples = samples;
  protected readonly languages = languages;
  protected readonly language = signal<Language>('de');
  protected readonly narrow = signal(false);
  protected readonly wanted = signal(wantedSample());
  protected readonly readWanted = wantedSample;

  constructor() {
    addTexts(this.translate);
  }

  protected speak(language: Language): void {
    this.language.set(language);
    this.translate.use(language);
  }
}
