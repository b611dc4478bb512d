import type { Texts } from './text.ts';

export const texts: Texts = {
  'WARNINGS.CLICK': {
    de: 'Tippe auf einen Hinweis, um zur Stelle zu kommen.',
    cs: 'Klepni na upozornění a dostaneš se na to místo.',
    sk: 'Ťukni na upozornenie a dostaneš sa na to miesto.',
  },
  'WARNINGS.CONFIRM.CUT_OFF_TEXTS': {
    de: 'Mindestens ein Text könnte abgeschnitten werden.',
    cs: 'Alespoň jeden text by se mohl oříznout.',
    sk: 'Aspoň jeden text by sa mohol orezať.',
  },
  'WARNINGS.CONFIRM.DESCRIPTION': {
    de: 'Vielleicht sieht gedruckt nicht alles so aus, wie du es dir wünschst. Schau es dir an, oder bestelle so, wie es ist.',
    cs: 'Po vytištění možná nebude všechno vypadat, jak si přeješ. Podívej se na to, nebo objednej projekt tak, jak je.',
    sk: 'Po vytlačení možno nebude všetko vyzerať, ako si želáš. Pozri sa na to, alebo objednaj projekt tak, ako je.',
  },
  'WARNINGS.CONFIRM.EMPTY_PAGES': {
    de: 'Es gibt noch leere Seiten.',
    cs: 'Některé stránky jsou ještě prázdné.',
    sk: 'Niektoré strany sú ešte prázdne.',
  },
  'WARNINGS.CONFIRM.EMPTY_PLACES': {
    de: '{nof_places, plural, one {Ein Fotoplatz ist noch leer.} other {# Fotoplätze sind noch leer.}}',
    cs: '{nof_places, plural, one {Jedno místo pro fotku je ještě prázdné.} few {# místa pro fotky jsou ještě prázdná.} other {# míst pro fotky je ještě prázdných.}}',
    sk: '{nof_places, plural, one {Jedno miesto pre fotku je ešte prázdne.} few {# miesta pre fotky sú ešte prázdne.} other {# miest pre fotky je ešte prázdnych.}}',
  },
  'WARNINGS.CONFIRM.OK_AND_CANCEL': {
    de: 'Hinweise ansehen',
    cs: 'Zobrazit upozornění',
    sk: 'Zobraziť upozornenia',
  },
  'WARNINGS.CONFIRM.OK_AND_CONTINUE': {
    de: 'So bestellen',
    cs: 'Objednat takhle',
    sk: 'Objednať takto',
  },
  'WARNINGS.CONFIRM.TITLE': {
    de: 'Passt alles so?',
    cs: 'Je všechno v pořádku?',
    sk: 'Je všetko v poriadku?',
  },
  'WARNINGS.EMPTY_IMAGE_PLACEHOLDER': {
    de: 'Hier fehlt noch ein Foto.',
    cs: 'Tady ještě chybí fotka.',
    sk: 'Tu ešte chýba fotka.',
  },
  'WARNINGS.EMPTY_PAGES': {
    de: 'Hier ist noch Platz für ein Foto.',
    cs: 'Tady je ještě místo na fotku.',
    sk: 'Tu je ešte miesto na fotku.',
  },
  'WARNINGS.ERROR.LINK_MISSING.DESCRIPTION': {
    de: 'Mindestens ein Foto ist nicht mehr auf deinem Gerät. Füge es noch einmal hinzu oder ersetze es, dann geht es weiter.',
    cs: 'Aspoň jedna fotka už v tvém zařízení není. Přidej ji znovu nebo ji nahraď, pak můžeš pokračovat.',
    sk: 'Aspoň jedna fotka už v tvojom zariadení nie je. Pridaj ju znova alebo ju nahraď, potom môžeš pokračovať.',
  },
  'WARNINGS.ERROR.LINK_MISSING.TITLE': {
    de: 'Ein Foto fehlt',
    cs: 'Chybí fotka',
    sk: 'Chýba fotka',
  },
  'WARNINGS.ERROR.OK_AND_CONTINUE': {
    de: 'Zurück zum Gestalten',
    cs: 'Zpět k úpravám',
    sk: 'Späť k úpravám',
  },
  'WARNINGS.ERROR.PLACEMENT_ERROR.DESCRIPTION': {
    de: 'Etwas liegt so am Rand, dass wir es nicht drucken können. Schieb es bitte weiter nach innen.',
    cs: 'Něco leží tak na okraji, že to nemůžeme vytisknout. Posuň to prosím dál dovnitř.',
    sk: 'Niečo leží tak na okraji, že to nemôžeme vytlačiť. Posuň to, prosím, ďalej dovnútra.',
  },
  'WARNINGS.ERROR.PLACEMENT_ERROR.TITLE': {
    de: 'So lässt es sich nicht drucken',
    cs: 'Takhle to vytisknout nejde',
    sk: 'Takto sa to nedá vytlačiť',
  },
  'WARNINGS.ERROR.RAISED_PRINT_UNSUPPORTED_FONT_FAMILY.DESCRIPTION': {
    de: 'Die gewählte Schrift ist für den Reliefdruck zu fein. Wähl bitte eine andere.',
    cs: 'Zvolené písmo je na reliéfní tisk moc jemné. Vyber prosím jiné.',
    sk: 'Zvolené písmo je na reliéfnu tlač príliš jemné. Vyber, prosím, iné.',
  },
  'WARNINGS.ERROR.RAISED_PRINT_UNSUPPORTED_FONT_FAMILY.TITLE': {
    de: 'Diese Schrift geht hier nicht',
    cs: 'Tohle písmo tu použít nejde',
    sk: 'Toto písmo sa tu nedá použiť',
  },
  'WARNINGS.ERROR.RAISED_PRINT_UNSUPPORTED_FONT_SIZE.DESCRIPTION': {
    de: 'In dieser Größe ist kein Reliefdruck möglich. Wähl bitte eine andere, kürz den Titel oder lass den Reliefdruck weg.',
    cs: 'V téhle velikosti písma reliéfní tisk nejde. Vyber prosím jinou, zkrať název, nebo reliéfní tisk vynech.',
    sk: 'V tejto veľkosti písma sa reliéfna tlač nedá. Vyber, prosím, inú, skráť názov alebo reliéfnu tlač vynechaj.',
  },
  'WARNINGS.ERROR.RAISED_PRINT_UNSUPPORTED_FONT_SIZE.TITLE': {
    de: 'Diese Schriftgröße geht hier nicht',
    cs: 'Tahle velikost písma tu použít nejde',
    sk: 'Táto veľkosť písma sa tu nedá použiť',
  },
  'WARNINGS.INVALID_IMAGE': {
    de: 'Dieses Foto lässt sich nicht lesen. Nimm bitte ein anderes.',
    cs: 'Tuhle fotku se nepodařilo načíst. Vyber prosím jinou.',
    sk: 'Túto fotku sa nepodarilo načítať. Vyber, prosím, inú.',
  },
  'WARNINGS.LINK_MISSING': {
    de: 'Dieses Foto ist nicht mehr auf deinem Gerät. Füge es noch einmal hinzu oder ersetze es.',
    cs: 'Tahle fotka už v tvém zařízení není. Přidej ji znovu, nebo ji nahraď.',
    sk: 'Táto fotka už v tvojom zariadení nie je. Pridaj ju znova alebo ju nahraď.',
  },
  'WARNINGS.LOW_IMG_RESOLUTION': {
    de: 'In dieser Größe wird das Foto unscharf gedruckt. Mach es kleiner oder nimm ein anderes.',
    cs: 'V téhle velikosti bude fotka v tisku neostrá. Zmenši ji, nebo vyber jinou.',
    sk: 'V tejto veľkosti bude fotka v tlači neostrá. Zmenši ju alebo vyber inú.',
  },
  'WARNINGS.MONOCHROME_IMAGE': {
    de: 'Dieses Foto besteht nur aus einer Farbe. Stimmt das so?',
    cs: 'Tahle fotka má jen jednu barvu. Je to tak správně?',
    sk: 'Táto fotka má len jednu farbu. Je to tak správne?',
  },
  'WARNINGS.NEXT': { de: 'Nächster Hinweis', cs: 'Další upozornění', sk: 'Ďalšie upozornenie' },
  'WARNINGS.NOF': {
    de: '{nof_warnings, plural, one {# Hinweis} other {# Hinweise}}',
    cs: '{nof_warnings, plural, one {# upozornění} few {# upozornění} other {# upozornění}}',
    sk: '{nof_warnings, plural, one {# upozornenie} few {# upozornenia} other {# upozornení}}',
  },
  'WARNINGS.PHOTOS_MISSING': {
    de: 'Füge deine Fotos noch einmal hinzu, dann sind sie wieder an ihrem Platz.',
    cs: 'Přidej své fotky znovu a budou zase na svém místě.',
    sk: 'Pridaj svoje fotky znova a budú opäť na svojom mieste.',
  },
  'WARNINGS.PLACEMENT_ERROR': {
    de: 'So können wir das nicht drucken. Schieb es bitte weiter nach innen.',
    cs: 'Takhle to nevytiskneme. Posuň to prosím dál dovnitř.',
    sk: 'Takto to nevytlačíme. Posuň to, prosím, ďalej dovnútra.',
  },
  'WARNINGS.PLACEMENT_WARNING': {
    de: 'Das liegt sehr nah am Rand und könnte angeschnitten werden. Schieb es etwas nach innen.',
    cs: 'Tohle je hodně blízko okraje a mohlo by se oříznout. Posuň to kousek dovnitř.',
    sk: 'Toto je veľmi blízko okraja a mohlo by sa orezať. Posuň to kúsok dovnútra.',
  },
  'WARNINGS.PREVIOUS': {
    de: 'Voriger Hinweis',
    cs: 'Předchozí upozornění',
    sk: 'Predchádzajúce upozornenie',
  },
  'WARNINGS.RAISED_PRINT_UNSUPPORTED_FONT_FAMILY': {
    de: 'Diese Schrift ist für den Reliefdruck zu fein. Wähl bitte eine andere.',
    cs: 'Tohle písmo je na reliéfní tisk moc jemné. Vyber prosím jiné.',
    sk: 'Toto písmo je na reliéfnu tlač príliš jemné. Vyber, prosím, iné.',
  },
  'WARNINGS.RAISED_PRINT_UNSUPPORTED_FONT_SIZE': {
    de: 'In dieser Schriftgröße ist kein Reliefdruck möglich. Wähle bitte eine andere.',
    cs: 'V téhle velikosti písma reliéfní tisk nejde. Vyber prosím jinou.',
    sk: 'V tejto veľkosti písma sa reliéfna tlač nedá. Vyber, prosím, inú.',
  },
  'WARNINGS.RICH_TEXT_WARNING': {
    de: 'Der Text passt nicht ganz in seinen Rahmen. Kürze ihn, zieh den Rahmen größer oder richte den Text anders aus.',
    cs: 'Text se do svého rámečku celý nevejde. Zkrať ho, zvětši rámeček, nebo text zarovnej jinak.',
    sk: 'Text sa do svojho rámčeka celý nezmestí. Skráť ho, zväčši rámček alebo text zarovnaj inak.',
  },
  'WARNINGS.SPINE_TEXT_WARING': {
    de: 'Der Text ist zu lang für den Buchrücken. Kürze ihn oder wähle eine kleinere Schrift.',
    cs: 'Text je na hřbet knihy příliš dlouhý. Zkrať ho, nebo zvol menší písmo.',
    sk: 'Text je na chrbát knihy príliš dlhý. Skráť ho alebo zvoľ menšie písmo.',
  },
};
