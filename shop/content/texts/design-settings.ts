import type { Texts } from './text.ts';

export const texts: Texts = {
  'ANALYSIS_OTHER_COVER_SUPPORT.CONFIRM': { de: 'Alles klar', cs: 'Rozumím', sk: 'Rozumiem' },
  'ANALYSIS_OTHER_COVER_SUPPORT.DESCRIPTION': {
    de: 'Jedes andere deiner Fotos steht dir zur Wahl, sobald dein Buch fertig ist.',
    cs: 'Jakoukoli jinou fotku si vybereš, jakmile bude kniha hotová.',
    sk: 'Akúkoľvek inú fotku si vyberieš, len čo bude kniha hotová.',
  },
  'COLORS.BACKGROUND': { de: 'Hintergrund', cs: 'Pozadí', sk: 'Pozadie' },
  'COLORS.FONT': { de: 'Schrift', cs: 'Písmo', sk: 'Písmo' },
  'COLORS.FRAME': { de: 'Rahmen', cs: 'Rámeček', sk: 'Rámček' },
  'COLORS.MY_COLORS.DESCRIPTION': {
    de: 'Such dir für den Hintergrund, die Rahmen und die Schrift aus, was zu deinen Fotos passt.',
    cs: 'Vyber pro pozadí, rámečky a písmo barvy, které se hodí k tvým fotkám.',
    sk: 'Vyber pre pozadie, rámčeky a písmo farby, ktoré sa hodia k tvojim fotkám.',
  },
  'COLORS.MY_COLORS.NAME': {
    de: 'Eigene Farben mischen',
    cs: 'Namíchat vlastní barvy',
    sk: 'Namiešať vlastné farby',
  },
  'COLORS.MY_COLORS.TITLE': { de: 'Meine Farben', cs: 'Moje barvy', sk: 'Moje farby' },
  'COLORS.PREVIEW_TEXT': { de: 'Schöne Tage', cs: 'Krásné dny', sk: 'Krásne dni' },
  'DESIGN.COVER.IMG.CROP': { de: 'Foto zuschneiden', cs: 'Oříznout fotku', sk: 'Orezať fotku' },
  'DESIGN.COVER.IMG.LABEL_BACK': { de: 'Rückseite', cs: 'Zadní strana', sk: 'Zadná strana' },
  'DESIGN.COVER.IMG.LABEL_FRONT': { de: 'Vorderseite', cs: 'Přední strana', sk: 'Predná strana' },
  'DESIGN.COVER.IMG.SELECT_NO_IMG': { de: 'Kein Foto', cs: 'Bez fotky', sk: 'Bez fotky' },
  'DESIGN.COVER.IMG.SELECT_OTHER_IMG': {
    de: 'Anderes Foto',
    cs: 'Jiná fotka',
    sk: 'Iná fotka',
  },
  'DESIGN.COVER.TITLE.LABEL': {
    de: 'Wie soll dein Buch heißen?',
    cs: 'Jak se má tvoje kniha jmenovat?',
    sk: 'Ako sa má tvoja kniha volať?',
  },
  'DESIGN.COVER.TITLE.SUPPORT_TEXT_MAYBE_WITH_SPINE': {
    de: 'Der Titel steht auf der Vorderseite, bei dickeren Büchern auch auf dem Buchrücken.',
    cs: 'Název bude na přední straně, u silnějších knih i na hřbetu.',
    sk: 'Názov bude na prednej strane, pri hrubších knihách aj na chrbte.',
  },
  'DESIGN.COVER.TITLE.SUPPORT_TEXT_WITHOUT_SPINE': {
    de: 'Der Titel steht auf der Vorderseite deines Buches.',
    cs: 'Název bude na přední straně knihy.',
    sk: 'Názov bude na prednej strane knihy.',
  },
  'DESIGN.COVER.TITLE.SUPPORT_TEXT_WITH_SPINE_AND_RP': {
    de: 'Der Titel steht auf der Vorderseite und auf dem Buchrücken. Auf der Vorderseite kannst du ihn fühlen, der Buchrücken wird glatt gedruckt.',
    cs: 'Název bude na přední straně i na hřbetu knihy. Na přední straně ho ucítíš pod prsty, na hřbetu bude tisk hladký.',
    sk: 'Názov bude na prednej strane aj na chrbte knihy. Na prednej strane ho ucítiš pod prstami, na chrbte bude tlač hladká.',
  },
  'DESIGN.COVER.TITLE.SUPPORT_TEXT_WITH_SPINE_NO_RP': {
    de: 'Der Titel steht auf der Vorderseite und auf dem Buchrücken.',
    cs: 'Název bude na přední straně i na hřbetu knihy.',
    sk: 'Názov bude na prednej strane aj na chrbte knihy.',
  },
  'DESIGN.OVERRIDE_SECTION_DESIGN.DESCRIPTION': {
    de: 'Sollen auch die Kapitel mit eigenem Design das neue bekommen?',
    cs: 'Mají nový vzhled dostat i kapitoly, které mají vlastní?',
    sk: 'Majú nový vzhľad dostať aj kapitoly, ktoré majú vlastný?',
  },
  'DESIGN.OVERRIDE_SECTION_DESIGN.KEEP': {
    de: 'Kapitel so lassen',
    cs: 'Nechat kapitoly být',
    sk: 'Nechať kapitoly tak',
  },
  'DESIGN.OVERRIDE_SECTION_DESIGN.OVERRIDE': {
    de: 'Überall übernehmen',
    cs: 'Použít všude',
    sk: 'Použiť všade',
  },
  'DESIGN.SECTION.TITLE.LABEL': {
    de: 'Titel des Kapitels',
    cs: 'Název kapitoly',
    sk: 'Názov kapitoly',
  },
  'RAISED_PRINT.FTUS.DESCRIPTION': {
    de: 'Neu: Lass den Titel erhaben drucken, mit metallischem Glanz.',
    cs: 'Novinka: nech si název vytisknout reliéfně, s kovovým leskem.',
    sk: 'Novinka: daj si názov vytlačiť reliéfne, s kovovým leskom.',
  },
  'STRUCTURE.CHAPTER.DESIGN_TITLE_DESCRIPTION': {
    de: 'Der Titel steht auf der ersten Seite des Kapitels. Lass das Feld leer, wenn du keinen willst.',
    cs: 'Název bude na první stránce kapitoly. Pokud žádný nechceš, nech pole prázdné.',
    sk: 'Názov bude na prvej strane kapitoly. Ak žiadny nechceš, nechaj pole prázdne.',
  },
  'STYLES.MY_STYLE.DESCRIPTION': {
    de: 'Entscheide selbst, wie die Fotos auf den Seiten liegen und in welcher Schrift die Titel stehen.',
    cs: 'Urči si, jak budou fotky na stránkách ležet a jakým písmem budou názvy.',
    sk: 'Urč si, ako budú fotky na stranách ležať a akým písmom budú názvy.',
  },
  'STYLES.MY_STYLE.NAME': {
    de: 'Eigenen Stil gestalten',
    cs: 'Vytvořit vlastní styl',
    sk: 'Vytvoriť vlastný štýl',
  },
  'STYLES.MY_STYLE.TITLE': { de: 'Mein Stil', cs: 'Můj styl', sk: 'Môj štýl' },
};
