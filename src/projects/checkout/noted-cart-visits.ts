import { inject, Injectable } from '@angular/core';
import type { CartVisits } from '@/backend/navigation/cart-visits';
import { injectWhenCalled } from '@/core/inject-when-called';
import { Logger, NamedLogger } from '@/core/logger/logger';

/** Tells the notes of orders, which no start needs, that their customer has seen the cart. */
@Injectable({ providedIn: 'root' })
@NamedLogger('NotedCartVisits')
export class NotedCartVisits implements CartVisits {
  private readonly logger = inject(Logger);
  private readonly unfinishedOrders = injectWhenCalled(
    async () => (await import('./unfinished-orders')).UnfinishedOrders,
  );

  async cartIsShown(): Promise<void> {
    try {
      await (await this.unfinishedOrders()).cartIsShown();
    } catch (error) {
      this.logger.warn(this, 'the visit to the cart was not noted', error);
    }
  }
}
