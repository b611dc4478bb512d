/** Bound only where the platform can ask for a store rating; inject it as optional. */
export abstract class AppRatingService {
  abstract showAppRatingIfNotShownOftenEnough(): Promise<void>;
  abstract redirectToAppRating(showAtOnce: boolean): Promise<void>;
}
