import { Location } from '@angular/common';
import { Component, computed, inject, resource } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { DeviceBackService } from '@/core/dom/device-back';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { InformationPage } from '../information/information-page';
import { LicenseList } from './license-list';

/** Where a text was only broken to fit a page of 80 characters. */
const BREAK_OF_FULL_LINE = /(?<=^.{60,}[^-\n])\n[ \t]*(?=[\w"'(])/gm;

/** The licence as its holders wrote it, in lines as long as the screen is wide. */
@Component({
  selector: 'lv-license-details',
  imports: [InformationPage],
  template: `
    <lv-information-page titleKey="LICENSE_INFOS.TITLE" (back)="onNavigationBack()">
      <h2>{{ title }}</h2>
      <p tabindex="0">{{ text() }}</p>
    </lv-information-page>
  `,
  styles: `
    h2,
    p {
      padding: var(--space-5) var(--space-5) 0;
      overflow-wrap: anywhere;
    }

    p {
      outline-offset: -3px;
      padding-bottom: var(--space-6);
      font-size: var(--text-sm);
      white-space: pre-line;
    }
  `,
})
@NamedLogger('LicenseDetailsComponent')
export class LicenseDetailsComponent {
  private readonly location = inject(Location);
  private readonly licenseList = inject(LicenseList);

  protected readonly title = inject(ActivatedRoute).snapshot.paramMap.get('id') ?? '';
  protected readonly license = resource({
    loader: async () => (await this.licenseList.load()).find(({ title }) => title === this.title),
  });

  protected readonly text = computed(() =>
    this.license.value()?.text?.replaceAll(BREAK_OF_FULL_LINE, ' '),
  );

  constructor() {
    inject(Logger).info(this, 'show license details for', this.title);
    inject(DeviceBackService).registerScreenCallback(() => this.onNavigationBack());
  }

  protected onNavigationBack(): void {
    this.location.back();
  }
}
