import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IsDisplay } from '@/ui/display/is-display';
import { IconArrowCircleLeft, IconArrowCircleRight } from '@/ui/icons/arrow-icons';
import { IllustrationWarningFilled } from '@/ui/illustrations/signs';
import { ValidationErrorTranslationFrom } from './validation-error-translation';
import { WarningNavigation } from './warning-navigation';

/** What is wrong with the one thing that a screen shows large. */
@Component({
  selector: 'lv-detail-warning-bar',
  imports: [
    IconArrowCircleLeft,
    IconArrowCircleRight,
    IllustrationWarningFilled,
    IsDisplay,
    TranslatePipe,
    ValidationErrorTranslationFrom,
  ],
  templateUrl: './detail-warning-bar.html',
  styleUrl: './detail-warning-bar.css',
})
export class DetailWarningBar extends WarningNavigation {}
