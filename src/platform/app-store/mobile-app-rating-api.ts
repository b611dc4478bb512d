import { DOCUMENT, inject, Injectable } from '@angular/core';
import { nativePlugin } from '../native/native-plugin';
import { AppStoreService } from './app-store-service';

export interface AppRatingTexts {
  readonly likeTitle: string;
  readonly likeNo: string;
  readonly likeYes: string;
  readonly feedbackTitle: string;
  readonly feedbackMail: string;
  readonly ratingTitle: string;
  readonly ratingDescription: string;
  readonly ratingLater: string;
  readonly ratingNo: string;
  readonly ratingNow: string;
}

interface RatingPrompt {
  readonly immediately: boolean;
  readonly promptAgainForEachNewVersion: boolean;
  readonly useInAppReview: boolean;
  readonly texts: AppRatingTexts;
}

export interface AppRatePlugin {
  /** Asks whether the customer likes the application, then for a rating or for feedback. */
  promptForRating(prompt: RatingPrompt): Promise<{ readonly answer: 'rate' | 'feedback' | 'none' }>;
}

export const APP_RATE = 'AppRate';
export const APP_RATE_PLUGIN = nativePlugin<AppRatePlugin>(APP_RATE);

@Injectable({ providedIn: 'root' })
export class MobileAppRatingApi {
  private readonly appRate = inject(APP_RATE_PLUGIN);
  private readonly appStoreService = inject(AppStoreService);
  private readonly document = inject(DOCUMENT);

  getStoreUrl(): string {
    return this.appStoreService.getStoreUrlForCurrentPlatform();
  }

  async showAppRatingDialog(immediately: boolean, texts: AppRatingTexts): Promise<void> {
    const { answer } = await this.appRate.promptForRating({
      immediately,
      promptAgainForEachNewVersion: false,
      useInAppReview: false,
      texts,
    });
    if (answer === 'rate') this.document.location.assign(this.getStoreUrl());
    if (answer === 'feedback') this.document.location.assign(`mailto:${texts.feedbackMail}`);
  }
}
