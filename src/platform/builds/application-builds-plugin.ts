import { InjectionToken } from '@angular/core';
import { Capacitor, registerPlugin } from '@capacitor/core';

/** A question to the shop that it answers as soon as it is there for the build of this page. */
interface ShopQuestion {
  readonly url: string;
  readonly headers: Readonly<Record<string, string>>;
}

/** The device keeps the build that it used last until a newer one has taken over. */
export interface ApplicationBuildsPlugin {
  /** Lets this build take over: none before it begins a start any more. */
  use(): Promise<void>;
  hasEarlier(): Promise<{ readonly hasEarlier: boolean }>;
  /** The next starts begin with the build before, until the shop answers. */
  returnToEarlier(question: ShopQuestion): Promise<void>;
  /** Answers whether there is a newer build than this one, once the next start can begin with it. */
  fetchNewer(
    options: object,
    showPercent: (percent: number) => void,
  ): Promise<{ readonly isNewer: boolean }>;
  /** Answers whether the customer is asked to start anew, where a second try wouldn't help. */
  notePartMissing(options: { readonly failure: string }): Promise<{ readonly isAsking: boolean }>;
}

const NAME = 'ApplicationBuilds';

/** Missing where a store brings new versions. */
export const APPLICATION_BUILDS_PLUGIN = new InjectionToken<ApplicationBuildsPlugin | undefined>(
  NAME,
  {
    providedIn: 'root',
    factory: () =>
      Capacitor.isPluginAvailable(NAME) ? registerPlugin<ApplicationBuildsPlugin>(NAME) : undefined,
  },
);
