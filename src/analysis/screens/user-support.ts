import { Component, inject, input, model } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { CacheDomain } from '@/core/cache-domains';
import { CacheApi } from '@/core/platform-services/cache-api';
import { RouteNames } from '@/core/routes';
import { UserSupportFlags, UserSupportPage } from '@/core/user-support';
import { ButtonPrimary } from '@/ui/controls/buttons/buttons';
import { TakesLostFocus } from '@/ui/directives/takes-lost-focus';
import { IsDisplayService } from '@/ui/display/is-display-service';
import {
  IconArrowCircleDown,
  IconArrowCircleLeft,
  IconArrowCircleUp,
} from '@/ui/icons/arrow-icons';
import type { AnalysisKind } from './analysis-kind';

/** Tells a first-time customer what happens, page by page. */
@Component({
  selector: 'lv-native-image-analysis-user-support',
  imports: [
    ButtonPrimary,
    IconArrowCircleDown,
    IconArrowCircleLeft,
    IconArrowCircleUp,
    RouterLink,
    TakesLostFocus,
    TranslatePipe,
  ],
  templateUrl: './user-support.html',
  styleUrl: './user-support.css',
})
export class NativeImageAnalysisUserSupportComponent {
  private readonly cacheApi = inject(CacheApi);

  readonly kind = input.required<AnalysisKind>();
  /** Absent on the first page. */
  readonly page = model<UserSupportPage>();

  protected readonly isDesktop = inject(IsDisplayService).isDesktopSignal;
  protected readonly UserSupportPage = UserSupportPage;
  protected readonly detailsRoute = RouteNames.ImageAnalysisForegroundDetails;

  protected leaveDescription(): void {
    if (this.isDesktop()) this.leaveForegroundInformation();
    else this.page.set(UserSupportPage.FOREGROUND_INFORMATION);
  }

  protected leaveForegroundInformation(): void {
    const { IMAGE_ANALYSIS_USER_SUPPORT_SHOWN } = UserSupportFlags;
    void this.cacheApi.setValue(CacheDomain.APP_INFO, IMAGE_ANALYSIS_USER_SUPPORT_SHOWN, 'true');
    this.page.set(
      this.kind().design ? UserSupportPage.BOOK_DESIGN_INFORMATION : UserSupportPage.CLOSE_VALUE,
    );
  }

  protected close(): void {
    this.page.set(UserSupportPage.CLOSE_VALUE);
  }
}
