import type { Texts } from './text.ts';

export const texts: Texts = {
  'PRODUCTS.ADD_INFO': {
    de: 'Preise inkl. MwSt., zzgl. {ADD_INFO_URL}.',
    cs: 'Ceny včetně DPH, plus {ADD_INFO_URL}.',
    sk: 'Ceny vrátane DPH, plus {ADD_INFO_URL}.',
  },
  'PRODUCTS.ADD_INFO_URL.TITLE': { de: 'Versand', cs: 'doprava', sk: 'doprava' },
  'PRODUCTS.OMNIBUS_PRICE_INFO': {
    de: 'Niedrigster Preis der letzten 30 Tage:',
    cs: 'Nejnižší cena za posledních 30 dní:',
    sk: 'Najnižšia cena za posledných 30 dní:',
  },
  'PRODUCTS.PER_PIECE': { de: 'Pro Stück', cs: 'Za kus', sk: 'Za kus' },
  'PRODUCTS.PER_SET': { de: 'Pro Set', cs: 'Za sadu', sk: 'Za sadu' },
  'PRODUCTS.PRICE_EXCLUDING_SHIPPING_COST': {
    de: 'zzgl. Versand',
    cs: 'bez dopravy',
    sk: 'bez dopravy',
  },
  'PRODUCTS.PROMOTION_VALID_DATE': {
    de: '{valid_until} Uhr',
    cs: '{valid_until}',
    sk: '{valid_until}',
  },
  'PRODUCTS.PROMOTION_VALID_INFO': {
    de: 'Aktion gültig bis {valid_until} Uhr.',
    cs: 'Akce platí do {valid_until}.',
    sk: 'Akcia platí do {valid_until}.',
  },
  'PRODUCTS.SITES': { de: 'Seiten', cs: 'stran', sk: 'strán' },
};
