import { inject, Injectable } from '@angular/core';
import { redirectAnswer } from './answers';
import type { RedirectAnswer } from './models';
import { RestClient } from './rest-client';

/** Where the shop's own pages are, for the in-app browser. */
@Injectable({ providedIn: 'root' })
export class RedirectService {
  private readonly client = inject(RestClient);

  checkout(cookieConsent: boolean, embed: boolean): Promise<RedirectAnswer> {
    return this.ask('checkout', cookieConsent, embed);
  }

  profile(cookieConsent: boolean, embed: boolean): Promise<RedirectAnswer> {
    return this.ask('profile', cookieConsent, embed);
  }

  logout(cookieConsent: boolean, embed: boolean): Promise<RedirectAnswer> {
    return this.ask('logout', cookieConsent, embed);
  }

  private ask(page: string, cookieConsent: boolean, embed: boolean): Promise<RedirectAnswer> {
    return this.client.send({
      operation: page,
      method: 'GET',
      path: `/api/public/redirect/${page}`,
      required: { cookieConsent, embed },
      query: { cookieConsent, embed },
      answer: redirectAnswer,
    });
  }
}
