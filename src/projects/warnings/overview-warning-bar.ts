import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconArrowCircleDown, IconArrowCircleUp } from '@/ui/icons/arrow-icons';
import { IllustrationWarningFilled } from '@/ui/illustrations/signs';
import { MissingPhotos } from './missing-photos';
import { ValidationErrorTranslationFrom } from './validation-error-translation';
import { WarningNavigation } from './warning-navigation';

/** How many warnings a project has, and one after the other of them. */
@Component({
  selector: 'lv-overview-warning-bar',
  imports: [
    IconArrowCircleDown,
    IconArrowCircleUp,
    IllustrationWarningFilled,
    MissingPhotos,
    TranslatePipe,
    ValidationErrorTranslationFrom,
  ],
  templateUrl: './overview-warning-bar.html',
  styleUrl: './overview-warning-bar.css',
})
export class OverviewWarningBar extends WarningNavigation {}
