import { Component, computed, inject, type OnInit, resource } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { InformationPage } from '../information/information-page';
import { InformationScreen } from '../information/information-screen';
import { LicenseList } from './license-list';

/** Where a text was only broken to fit a page of 80 characters. */
const BREAK_OF_FULL_LINE = /(?<=^.{60,}[^-\n])\n[ \t]*(?=[\w"'(])/gm;

/** The licence as its holders wrote it, in lines as long as the screen is wide. */
@Component({
  selector: 'lv-license-details',
  imports: [InformationPage],
  template: `
    <lv-information-page titleKey="LICENSE_INFOS.TITLE" (back)="close()">
      <h2>{{ overlayInputData }}</h2>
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
export class LicenseDetailsComponent extends InformationScreen<string> implements OnInit {
  private readonly logger = inject(Logger);
  private readonly licenseList = inject(LicenseList);

  override overlayInputData = inject(ActivatedRoute).snapshot.paramMap.get('id') ?? '';

  protected readonly license = resource({
    loader: async () =>
      (await this.licenseList.load()).find(({ title }) => title === this.overlayInputData),
  });

  protected readonly text = computed(() =>
    this.license.value()?.text?.replaceAll(BREAK_OF_FULL_LINE, ' '),
  );

  ngOnInit(): void {
    this.logger.info(this, 'show license details for', this.overlayInputData);
  }
}
