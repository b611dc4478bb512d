import type { Texts } from './text.ts';

/** Designs that customers make of their own pages, where the application can keep them. */
export const texts: Texts = {
  'CUSTOM_DESIGN.MISSING_RESOURCES.CONFIRM': { de: 'Verstanden', cs: 'Rozumím', sk: 'Rozumiem' },
  'CUSTOM_DESIGN.MISSING_RESOURCES.TEXT': {
    de: 'Etwas, das darin vorkommt, gibt es nicht mehr. Alles andere bekommt deine Seite trotzdem.',
    cs: 'Něco, co návrh obsahoval, už neexistuje. Zbytek návrhu se použije i tak.',
    sk: 'Niečo, čo návrh obsahoval, už neexistuje. Zvyšok návrhu sa použije aj tak.',
  },
  'CUSTOM_DESIGN.MISSING_RESOURCES.TITLE': {
    de: 'Das Design ist nicht mehr vollständig',
    cs: 'Návrh už není úplný',
    sk: 'Návrh už nie je úplný',
  },
  'CUSTOM_DESIGNS.EMPTY.DESCRIPTION': {
    de: 'Speichere eine gelungene Seite als Design und verwende sie wieder, auch in anderen Projekten.',
    cs: 'Ulož si povedenou stránku jako návrh a použij ji znovu, i v jiných projektech.',
    sk: 'Ulož si vydarenú stranu ako návrh a použi ju znova, aj v iných projektoch.',
  },
  'CUSTOM_DESIGNS.EMPTY.TITLE': {
    de: 'Noch kein Design für diese Seite',
    cs: 'Pro tuto stránku zatím nemáš návrh',
    sk: 'Pre túto stranu zatiaľ nemáš návrh',
  },
  'CUSTOM_DESIGNS.IMPORT.ALL_FOR_PRODUCT': {
    de: 'Deine Designs sind da.',
    cs: 'Tvé návrhy jsou tady.',
    sk: 'Tvoje návrhy sú tu.',
  },
  'CUSTOM_DESIGNS.IMPORT.CLIENT_OUTDATED': {
    de: 'Für manche Designs brauchst du eine neuere Version der App.',
    cs: 'Pro některé návrhy potřebuješ novější verzi aplikace.',
    sk: 'Pre niektoré návrhy potrebuješ novšiu verziu aplikácie.',
  },
  'CUSTOM_DESIGNS.IMPORT.ERROR': {
    de: 'Manche Designs lassen sich nicht lesen.',
    cs: 'Některé návrhy se nedají přečíst.',
    sk: 'Niektoré návrhy sa nedajú prečítať.',
  },
  'CUSTOM_DESIGNS.IMPORT.OTHER_PRODUCTS_OR_DUPLICATES': {
    de: '{numberOfDesignsForOtherProducts, plural, =0 {} one {Ein Design ist für ein anderes Produkt und wurde nicht importiert.} other {# Designs sind für andere Produkte und wurden nicht importiert.}} {numberOfDuplicateCustomDesigns, plural, =0 {} one {Ein Design hast du schon.} other {# Designs hast du schon.}}',
    cs: '{numberOfDesignsForOtherProducts, plural, =0 {} one {Jeden návrh je pro jiný produkt, proto se neimportoval.} few {# návrhy jsou pro jiné produkty, proto se neimportovaly.} other {# návrhů je pro jiné produkty, proto se neimportovaly.}} {numberOfDuplicateCustomDesigns, plural, =0 {} one {Jeden návrh už máš.} few {# návrhy už máš.} other {# návrhů už máš.}}',
    sk: '{numberOfDesignsForOtherProducts, plural, =0 {} one {Jeden návrh je pre iný produkt, preto sa neimportoval.} few {# návrhy sú pre iné produkty, preto sa neimportovali.} other {# návrhov je pre iné produkty, preto sa neimportovali.}} {numberOfDuplicateCustomDesigns, plural, =0 {} one {Jeden návrh už máš.} few {# návrhy už máš.} other {# návrhov už máš.}}',
  },
  'CUSTOM_DESIGNS.IMPORT.TITLE': {
    de: 'Designs importieren',
    cs: 'Importovat návrhy',
    sk: 'Importovať návrhy',
  },
  'CUSTOM_DESIGNS.NAME': { de: 'Eigene Designs', cs: 'Moje návrhy', sk: 'Moje návrhy' },
  'CUSTOM_DESIGNS.SAVE.DOUBLE_PAGE': {
    de: 'Ganze Doppelseite',
    cs: 'Celá dvojstrana',
    sk: 'Celá dvojstrana',
  },
  'CUSTOM_DESIGNS.SAVE.ERROR': {
    de: 'Das Design ließ sich nicht speichern. Ist auf deinem Gerät noch Platz frei?',
    cs: 'Návrh se nepodařilo uložit. Máš v zařízení ještě volné místo?',
    sk: 'Návrh sa nepodarilo uložiť. Máš v zariadení ešte voľné miesto?',
  },
  'CUSTOM_DESIGNS.SAVE.LEFT_PAGE': { de: 'Linke Seite', cs: 'Levá stránka', sk: 'Ľavá strana' },
  'CUSTOM_DESIGNS.SAVE.RIGHT_PAGE': {
    de: 'Rechte Seite',
    cs: 'Pravá stránka',
    sk: 'Pravá strana',
  },
  'CUSTOM_DESIGNS.SAVE.TITLE': {
    de: 'Als Design speichern',
    cs: 'Uložit jako návrh',
    sk: 'Uložiť ako návrh',
  },
  'CUSTOM_DESIGNS.SAVE.TOAST': {
    de: 'Dein Design ist gespeichert.',
    cs: 'Tvůj návrh je uložený.',
    sk: 'Tvoj návrh je uložený.',
  },
};
