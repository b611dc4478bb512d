import type { Texts } from './text.ts';

export const texts: Texts = {
  'APPLY_PAGE_LAYOUT.WRONG_PRODUCT.CONFIRM': { de: 'Verstanden', cs: 'Rozumím', sk: 'Rozumiem' },
  'APPLY_PAGE_LAYOUT.WRONG_PRODUCT.TEXT': {
    de: 'Diese Vorlage ist für ein anderes Produkt gemacht. Such dir bitte eine andere aus.',
    cs: 'Tato šablona je určená pro jiný produkt. Vyber si prosím jinou.',
    sk: 'Táto šablóna je určená pre iný produkt. Vyber si, prosím, inú.',
  },
  'APPLY_PAGE_LAYOUT.WRONG_PRODUCT.TITLE': {
    de: 'Das passt hier nicht',
    cs: 'Sem se to nehodí',
    sk: 'Sem sa to nehodí',
  },
  'APPLY_PAGE_LAYOUT.WRONG_TARGET_PAGE.CONFIRM': {
    de: 'Verstanden',
    cs: 'Rozumím',
    sk: 'Rozumiem',
  },
  'APPLY_PAGE_LAYOUT.WRONG_TARGET_PAGE.TEXT': {
    de: 'Diese Vorlage ist für eine andere Art von Seite gemacht. Wechsle zu einer passenden Seite oder such dir eine andere Vorlage aus.',
    cs: 'Tato šablona je určená pro jiný typ stránky. Přejdi na vhodnou stránku, nebo si vyber jinou šablonu.',
    sk: 'Táto šablóna je určená pre iný typ strany. Prejdi na vhodnú stranu alebo si vyber inú šablónu.',
  },
  'APPLY_PAGE_LAYOUT.WRONG_TARGET_PAGE.TITLE': {
    de: 'Auf diese Seite passt das nicht',
    cs: 'Na tuto stránku se to nehodí',
    sk: 'Na túto stranu sa to nehodí',
  },
  'SMART_LAYOUT.WARNING.TOO_MANY_IMAGES': {
    de: 'Bis zu {SMART_LAYOUT_MAX_IMAGES} Fotos ordnen wir auf einer Seite für dich an. Bei so vielen legst du sie am besten selbst zurecht.',
    cs: 'Na jedné stránce ti uspořádáme nejvýš {SMART_LAYOUT_MAX_IMAGES} fotek. Když jich je víc, rozmísti je prosím ručně.',
    sk: 'Na jednej strane ti usporiadame najviac {SMART_LAYOUT_MAX_IMAGES} fotiek. Keď ich je viac, rozmiestni ich, prosím, ručne.',
  },
};
