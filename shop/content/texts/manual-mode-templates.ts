import type { Texts } from './text.ts';

export const texts: Texts = {
  'MANUAL_MODE.TEMPLATES.APPLY_TO_ALL_PAGES': {
    de: 'Auf alle Seiten anwenden',
    cs: 'Použít na všechny stránky',
    sk: 'Použiť na všetky strany',
  },
  'MANUAL_MODE.TEMPLATES.APPLY_TO_INNER_PAGES': {
    de: 'Auf alle Innenseiten anwenden',
    cs: 'Použít na všechny vnitřní stránky',
    sk: 'Použiť na všetky vnútorné strany',
  },
  'MANUAL_MODE.TEMPLATES.QUESTION.CONFIRM': {
    de: 'Vorlage verwenden',
    cs: 'Použít šablonu',
    sk: 'Použiť šablónu',
  },
  'MANUAL_MODE.TEMPLATES.QUESTION.TEXT': {
    de: '{nof_photos, plural, =0 {} one {# Foto hat in der Vorlage keinen Platz und bleibt bei deinen Fotos. } other {# Fotos haben in der Vorlage keinen Platz und bleiben bei deinen Fotos. }}{nof_texts, plural, =0 {} one {Dein Text {texts} geht verloren. } other {# deiner Texte ({texts}) gehen verloren. }}{nof_stickers, plural, =0 {} one {Ein Sticker von dir geht verloren. } other {# deiner Sticker gehen verloren. }}{page_count, select, none {} other {Dein Buch hat dann {page_count} Seiten{price, select, none {} other { und kostet {price}}}.}}',
    cs: '{nof_photos, plural, =0 {} one {# fotka nemá v šabloně místo a zůstane mezi tvými fotkami. } few {# fotky nemají v šabloně místo a zůstanou mezi tvými fotkami. } other {# fotek nemá v šabloně místo a zůstane mezi tvými fotkami. }}{nof_texts, plural, =0 {} one {Tvůj text {texts} se ztratí. } few {# tvoje texty ({texts}) se ztratí. } other {# tvých textů ({texts}) se ztratí. }}{nof_stickers, plural, =0 {} one {Jedna tvoje samolepka se ztratí. } few {# tvoje samolepky se ztratí. } other {# tvých samolepek se ztratí. }}{page_count, select, none {} other {Kniha pak bude mít {page_count} stran{price, select, none {} other { a bude stát {price}}}.}}',
    sk: '{nof_photos, plural, =0 {} one {# fotka nemá v šablóne miesto a zostane medzi tvojimi fotkami. } few {# fotky nemajú v šablóne miesto a zostanú medzi tvojimi fotkami. } other {# fotiek nemá v šablóne miesto a zostane medzi tvojimi fotkami. }}{nof_texts, plural, =0 {} one {Tvoj text {texts} sa stratí. } few {# tvoje texty ({texts}) sa stratia. } other {# tvojich textov ({texts}) sa stratí. }}{nof_stickers, plural, =0 {} one {Jedna tvoja nálepka sa stratí. } few {# tvoje nálepky sa stratia. } other {# tvojich nálepiek sa stratí. }}{page_count, select, none {} other {Kniha potom bude mať {page_count} strán{price, select, none {} other { a bude stáť {price}}}.}}',
  },
  'MANUAL_MODE.TEMPLATES.QUESTION.TITLE': {
    de: 'Alle Seiten neu gestalten?',
    cs: 'Změnit vzhled všech stránek?',
    sk: 'Zmeniť vzhľad všetkých strán?',
  },
};
