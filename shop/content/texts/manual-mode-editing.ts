import type { Texts } from './text.ts';

export const texts: Texts = {
  'COLORS.MY_COLORS.COLOR_ADDED': {
    de: 'Die Farbe liegt jetzt bei deinen Farben.',
    cs: 'Barvu teď najdeš mezi svými barvami.',
    sk: 'Farbu teraz nájdeš medzi svojimi farbami.',
  },
  'COLORS.MY_COLORS.COLOR_ALREADY_EXISTS': {
    de: 'Diese Farbe hast du schon.',
    cs: 'Tuhle barvu už máš.',
    sk: 'Túto farbu už máš.',
  },
  'MANUAL_MODE.SIDEBAR.TOAST.PHOTO_USED': {
    de: 'Dieses Foto liegt noch auf einer Seite und bleibt darum im Projekt.',
    cs: 'Tahle fotka je ještě na některé stránce, proto v projektu zůstane.',
    sk: 'Táto fotka je ešte na niektorej strane, preto v projekte zostane.',
  },
  'MANUAL_MODE.SIDEBAR.TOAST.PHOTOS_PARTIALLY_USED': {
    de: '{nof_photos, plural, one {# Foto liegt noch auf einer Seite und bleibt} other {# Fotos liegen noch auf Seiten und bleiben}} im Projekt.',
    cs: '{nof_photos, plural, one {# fotka je ještě na stránce, proto v projektu zůstane} few {# fotky jsou ještě na stránkách, proto v projektu zůstanou} other {# fotek je ještě na stránkách, proto v projektu zůstane}}.',
    sk: '{nof_photos, plural, one {# fotka je ešte na strane, preto v projekte zostane} few {# fotky sú ešte na stranách, preto v projekte zostanú} other {# fotiek je ešte na stranách, preto v projekte zostane}}.',
  },
  'MANUAL_MODE.SIDEBAR.TOAST.PHOTOS_USED': {
    de: 'Diese Fotos liegen noch auf Seiten und bleiben darum im Projekt.',
    cs: 'Tyhle fotky jsou ještě na stránkách, proto v projektu zůstanou.',
    sk: 'Tieto fotky sú ešte na stranách, preto v projekte zostanú.',
  },
  'MANUAL_MODE.OBJECTS.BACKGROUND': { de: 'Hintergrund', cs: 'Pozadí', sk: 'Pozadie' },
  'MANUAL_MODE.OBJECTS.CLIPART': { de: 'Sticker', cs: 'Samolepka', sk: 'Nálepka' },
  'MANUAL_MODE.OBJECTS.HINT': {
    de: 'Mit Bild ab und Bild auf kommst du von einem Element zum nächsten.',
    cs: 'Klávesami Page Down a Page Up přejdeš z jednoho prvku na další.',
    sk: 'Klávesmi Page Down a Page Up prejdeš z jedného prvku na ďalší.',
  },
  'MANUAL_MODE.OBJECTS.NOTHING': {
    de: 'Diese Seite ist leer.',
    cs: 'Tahle stránka je prázdná.',
    sk: 'Táto strana je prázdna.',
  },
  'MANUAL_MODE.OBJECTS.PHOTO': { de: 'Foto {value}', cs: 'Fotka {value}', sk: 'Fotka {value}' },
  'MANUAL_MODE.OBJECTS.PHOTO_PLACE': {
    de: 'Leerer Fotoplatz',
    cs: 'Prázdný rámeček na fotku',
    sk: 'Prázdny rámček na fotku',
  },
  'MANUAL_MODE.OBJECTS.REACHED': {
    de: '{name}, {place} von {count}',
    cs: '{name}, {place} z {count}',
    sk: '{name}, {place} z {count}',
  },
  'MANUAL_MODE.OBJECTS.REDONE': { de: 'Wiederholt', cs: 'Zopakováno', sk: 'Zopakované' },
  'MANUAL_MODE.OBJECTS.REMOVED': {
    de: '{count, plural, one {Entfernt: {name}} other {# Elemente entfernt}}',
    cs: '{count, plural, one {Odstraněno: {name}} few {Odstraněny # prvky} other {Odstraněno # prvků}}',
    sk: '{count, plural, one {Odstránené: {name}} few {Odstránené # prvky} other {Odstránených # prvkov}}',
  },
  'MANUAL_MODE.OBJECTS.SWAP_HINT': {
    de: 'Geh mit Bild ab oder Bild auf zum anderen Foto und drück die Eingabetaste, dann tauschen sie die Plätze.',
    cs: 'Klávesami Page Down a Page Up přejdi na druhou fotku a stiskni Enter, fotky si vymění místa.',
    sk: 'Klávesmi Page Down a Page Up prejdi na druhú fotku a stlač Enter, fotky si vymenia miesta.',
  },
  'MANUAL_MODE.OBJECTS.TEXT': { de: 'Text: {value}', cs: 'Text: {value}', sk: 'Text: {value}' },
  'MANUAL_MODE.OBJECTS.UNDONE': {
    de: 'Rückgängig gemacht',
    cs: 'Vráceno zpět',
    sk: 'Vrátené späť',
  },
  'MANUAL_MODE.TOAST.CLIPART_GALLERY_SELECTED_LIMIT': {
    de: 'Du kannst höchstens {nof_cliparts} Sticker auf einmal auswählen.',
    cs: 'Najednou můžeš vybrat nejvýše {nof_cliparts} samolepek.',
    sk: 'Naraz môžeš vybrať najviac {nof_cliparts} nálepiek.',
  },
  'MANUAL_MODE.TOAST.COPY_BACKGROUND_NOT_ALLOWED': {
    de: 'Auf dem Umschlag geht dieser Hintergrund leider nicht.',
    cs: 'Na obálku tohle pozadí bohužel dát nejde.',
    sk: 'Na obálku sa toto pozadie, žiaľ, nedá použiť.',
  },
  'MANUAL_MODE.TOOLTIP.MOVE_PICTURE': {
    de: 'Ausschnitt verschieben. Mit dem Mausrad wird er größer oder kleiner.',
    cs: 'Posunout výřez. Kolečkem myši ho zvětšíš nebo zmenšíš.',
    sk: 'Posunúť výrez. Kolieskom myši ho zväčšíš alebo zmenšíš.',
  },
  'MANUAL_MODE.TOOLTIP.RAISED_PRINT': {
    de: 'Auf dieser Seite gibt es Text im Reliefdruck. Mit einem Klick wählst du ihn aus.',
    cs: 'Na téhle stránce je text s reliéfním tiskem. Kliknutím ho vybereš.',
    sk: 'Na tejto strane je text s reliéfnou tlačou. Kliknutím ho vyberieš.',
  },
  'MANUAL_MODE.TOAST.COULD_NOT_INSERT_ALL_ELEMENTS': {
    de: 'Nicht alles hatte auf dieser Seite Platz.',
    cs: 'Na tuhle stránku se nevešlo všechno.',
    sk: 'Na túto stranu sa nezmestilo všetko.',
  },
  'MANUAL_MODE.TOAST.EXPORT_FAILED': {
    de: 'Der Export hat nicht geklappt. Versuch es bitte noch einmal.',
    cs: 'Export se nepovedl. Zkus to prosím ještě jednou.',
    sk: 'Export sa nepodaril. Skús to, prosím, ešte raz.',
  },
  'MANUAL_MODE.TOAST.PHOTO_GALLERY_SELECTED_LIMIT': {
    de: 'Du kannst höchstens {nof_photos} Fotos auf einmal auswählen.',
    cs: 'Najednou můžeš vybrat nejvýše {nof_photos} fotek.',
    sk: 'Naraz môžeš vybrať najviac {nof_photos} fotiek.',
  },
  'MANUAL_MODE.TOAST.PHOTOS_WITHOUT_PLACE': {
    de: '{nof_photos, plural, one {# Foto hat hier keinen Platz mehr. Du findest es bei deinen Fotos.} other {# Fotos haben hier keinen Platz mehr. Du findest sie bei deinen Fotos.}}',
    cs: '{nof_photos, plural, one {# fotka se sem už nevešla. Najdeš ji mezi svými fotkami.} few {# fotky se sem už nevešly. Najdeš je mezi svými fotkami.} other {# fotek se sem už nevešlo. Najdeš je mezi svými fotkami.}}',
    sk: '{nof_photos, plural, one {# fotka sa sem už nezmestila. Nájdeš ju medzi svojimi fotkami.} few {# fotky sa sem už nezmestili. Nájdeš ich medzi svojimi fotkami.} other {# fotiek sa sem už nezmestilo. Nájdeš ich medzi svojimi fotkami.}}',
  },
  'MANUAL_MODE.TOAST.STICKERS_WITHOUT_PLACE': {
    de: '{nof_stickers, plural, one {Ein Sticker von dir hat hier keinen Platz.} other {# deiner Sticker haben hier keinen Platz.}}',
    cs: '{nof_stickers, plural, one {Jedna tvoje samolepka se sem nevešla.} few {# tvoje samolepky se sem nevešly.} other {# tvých samolepek se sem nevešlo.}}',
    sk: '{nof_stickers, plural, one {Jedna tvoja nálepka sa sem nezmestila.} few {# tvoje nálepky sa sem nezmestili.} other {# tvojich nálepiek sa sem nezmestilo.}}',
  },
  'MANUAL_MODE.TOAST.TEXTS_WITHOUT_PLACE': {
    de: '{nof_texts, plural, one {Dein Text {texts} hat hier keinen Platz.} other {# deiner Texte ({texts}) haben hier keinen Platz.}}',
    cs: '{nof_texts, plural, one {Tvůj text {texts} se sem nevešel.} few {# tvoje texty ({texts}) se sem nevešly.} other {# tvých textů ({texts}) se sem nevešlo.}}',
    sk: '{nof_texts, plural, one {Tvoj text {texts} sa sem nezmestil.} few {# tvoje texty ({texts}) sa sem nezmestili.} other {# tvojich textov ({texts}) sa sem nezmestilo.}}',
  },
  'MANUAL_MODE.TOAST.UNDO_BRINGS_BACK': {
    de: 'Mit „Rückgängig“ holst du alles zurück.',
    cs: 'Vše získáš zpět tlačítkem „Vrátit zpět“.',
    sk: 'Všetko získaš späť tlačidlom „Vrátiť späť“.',
  },
};
