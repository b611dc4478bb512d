import { Injectable, Pipe, type PipeTransform, inject } from '@angular/core';
import { appLocale, appTenant, formatLocaleOf } from '@/core/tenant';

enum CurrencyPlacement {
  BEFORE = 'before',
  AFTER = 'after',
}

interface CurrencyConfiguration {
  readonly symbol: string;
  readonly placement: CurrencyPlacement;
}

const euro: CurrencyConfiguration = { symbol: '€', placement: CurrencyPlacement.AFTER };

export const CURRENCY_CONFIGURATION: ReadonlyMap<string, CurrencyConfiguration> = new Map([
  ['AT', euro],
  ['DE', euro],
  ['CZ', { symbol: 'Kč', placement: CurrencyPlacement.AFTER }],
  ['SK', euro],
]);

const NO_BREAK_SPACE = '\u00a0';

/** A price in the tenant's currency; services may inject it, too. */
@Pipe({ name: 'lvCurrency' })
@Injectable({ providedIn: 'root' })
export class LvCurrencyPipe implements PipeTransform {
  private readonly currency = currencyOf(inject(appTenant)());
  private readonly numberFormat = new Intl.NumberFormat(formatLocaleOf(inject(appLocale)()), {
    minimumFractionDigits: 2,
  });

  transform(price: number, withPlus?: boolean): string {
    const { symbol, placement } = this.currency;
    const amount = this.numberFormat.format(price);
    const isSymbolFirst = placement === CurrencyPlacement.BEFORE;
    const parts = isSymbolFirst ? [symbol, amount] : [amount, symbol];
    return (withPlus === true ? ['+', ...parts] : parts).join(NO_BREAK_SPACE);
  }
}

function currencyOf(tenant: string): CurrencyConfiguration {
  const currency = CURRENCY_CONFIGURATION.get(tenant);
  if (!currency) throw new Error(`No currency configuration for tenant ${tenant}`);
  return currency;
}
