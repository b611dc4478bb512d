import { Component } from '@angular/core';
import {
  IllustrationLumavoLogo,
  IllustrationVelmoraBanner,
  IllustrationVelmoraLogo,
} from '../illustrations/brand-logos';
import { IllustrationPhotoDrag } from '../illustrations/photo-drag';
import { IllustrationPercentagePromotion, IllustrationWarningFilled } from '../illustrations/signs';

@Component({
  selector: 'lv-illustration-samples',
  imports: [
    IllustrationLumavoLogo,
    IllustrationPercentagePromotion,
    IllustrationPhotoDrag,
    IllustrationVelmoraBanner,
    IllustrationVelmoraLogo,
    IllustrationWarningFilled,
  ],
  template: `
    <div class="row">
      <lv-illustration-lumavo-logo />
      <lv-illustration-velmora-logo />
      <lv-illustration-velmora-logo style="--icon-width: 96px; --icon-height: 96px" />
      <lv-illustration-percentage-promotion />
      <lv-illustration-warning-filled />
      <lv-illustration-warning-filled style="--inner-fill-color: var(--color-danger)" />
      <lv-illustration-photo-drag />
    </div>
    <lv-illustration-velmora-banner style="max-width: 324px" />
  `,
  styleUrl: './samples.css',
})
export class IllustrationSamples {}
