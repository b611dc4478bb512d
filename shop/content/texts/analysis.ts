import type { Texts } from './text.ts';

export const texts: Texts = {
  'ANALYSIS.ANALYSIS_PROGRESS': {
    de: '{cur_nof_images} von {nof_images} Fotos angesehen',
    cs: 'Prohlédnuto {cur_nof_images} z {nof_images} fotek',
    sk: 'Prezreté {cur_nof_images} z {nof_images} fotiek',
  },
  'ANALYSIS.ANALYSIS_PROGRESS_FINISHED': {
    de: 'Alle Fotos angesehen',
    cs: 'Všechny fotky prohlédnuty',
    sk: 'Všetky fotky prezreté',
  },
  'ANALYSIS.APP_FOREGROUND.DESCRIPTION': {
    de: 'Bei vielen Fotos dauert es einen Moment. Lass Velmora so lange geöffnet, danach geht es von selbst weiter.',
    cs: 'U většího množství fotek to chvilku trvá. Nech Velmoru zatím otevřenou, pak už to půjde samo.',
    sk: 'Pri väčšom množstve fotiek to chvíľu trvá. Nechaj Velmoru zatiaľ otvorenú, potom to už pôjde samo.',
  },
  'ANALYSIS.APP_FOREGROUND.MORE': {
    de: 'Warum soll Velmora offen bleiben?',
    cs: 'Proč má Velmora zůstat otevřená?',
    sk: 'Prečo má Velmora zostať otvorená?',
  },
  'ANALYSIS.APP_FOREGROUND.MORE_DESCRIPTION': {
    de: 'Deine Fotos werden auf deinem eigenen Gerät angesehen und nicht ins Internet geschickt. Dafür braucht Velmora seine Rechenkraft, und viele Geräte halten Apps an, die gerade nicht zu sehen sind.\n\nDu kannst inzwischen schon Titel, Stil und Farben aussuchen. Und was einmal angesehen ist, geht beim nächsten Mal ganz schnell.',
    cs: 'Tvoje fotky se prohlížejí přímo ve tvém zařízení a nikam na internet se neposílají. Velmora k tomu potřebuje jeho výkon a mnoho zařízení pozastaví aplikace, které zrovna nejsou vidět.\n\nMezitím si už můžeš vybrat název, styl a barvy. A co je jednou prohlédnuté, jde příště úplně rychle.',
    sk: 'Tvoje fotky sa prezerajú priamo v tvojom zariadení a nikam na internet sa neposielajú. Velmora na to potrebuje jeho výkon a mnohé zariadenia pozastavia aplikácie, ktoré práve nevidno.\n\nMedzitým si už môžeš vybrať názov, štýl a farby. A čo je raz prezreté, ide nabudúce úplne rýchlo.',
  },
  'ANALYSIS.APP_FOREGROUND.MORE_DESCRIPTION_SINGLE_PHOTOS': {
    de: 'Deine Fotos werden auf deinem eigenen Gerät angesehen und nicht ins Internet geschickt. Dafür braucht Velmora seine Rechenkraft, und viele Geräte halten Apps an, die gerade nicht zu sehen sind.\n\nWas einmal angesehen ist, geht beim nächsten Mal ganz schnell.',
    cs: 'Tvoje fotky se prohlížejí přímo ve tvém zařízení a nikam na internet se neposílají. Velmora k tomu potřebuje jeho výkon a mnoho zařízení pozastaví aplikace, které zrovna nejsou vidět.\n\nCo je jednou prohlédnuté, jde příště úplně rychle.',
    sk: 'Tvoje fotky sa prezerajú priamo v tvojom zariadení a nikam na internet sa neposielajú. Velmora na to potrebuje jeho výkon a mnohé zariadenia pozastavia aplikácie, ktoré práve nevidno.\n\nČo je raz prezreté, ide nabudúce úplne rýchlo.',
  },
  'ANALYSIS.APP_FOREGROUND.MORE_TITLE': {
    de: 'Gut zu wissen',
    cs: 'Dobré vědět',
    sk: 'Dobré vedieť',
  },
  'ANALYSIS.APP_FOREGROUND.OK': { de: 'Verstanden', cs: 'Rozumím', sk: 'Rozumiem' },
  'ANALYSIS.APP_FOREGROUND.TITLE': {
    de: 'Bleib noch kurz hier',
    cs: 'Zůstaň tu ještě chvilku',
    sk: 'Zostaň tu ešte chvíľu',
  },
  'ANALYSIS.CANCEL.CANCEL': { de: 'Weitermachen', cs: 'Pokračovat', sk: 'Pokračovať' },
  'ANALYSIS.CANCEL.CONFIRM': { de: 'Abbrechen', cs: 'Přerušit', sk: 'Prerušiť' },
  'ANALYSIS.CANCEL.DESCRIPTION': {
    de: 'Du kommst zurück zu deinen Fotos. Deine Auswahl bleibt, wie sie ist.',
    cs: 'Vrátíš se ke svým fotkám. Tvůj výběr zůstane, jak je.',
    sk: 'Vrátiš sa k svojim fotkám. Tvoj výber zostane, ako je.',
  },
  'ANALYSIS.CANCEL.TITLE': {
    de: 'Möchtest du abbrechen?',
    cs: 'Chceš to přerušit?',
    sk: 'Chceš to prerušiť?',
  },
  'ANALYSIS.DESCRIPTION': {
    de: 'Velmora sieht deine Fotos durch: Was ist besonders gelungen, was gehört zusammen? Daraus entsteht gleich dein erster Entwurf.',
    cs: 'Velmora si prohlíží tvoje fotky: co se obzvlášť povedlo, co k sobě patří? Hned z toho vznikne tvůj první návrh.',
    sk: 'Velmora si prezerá tvoje fotky: čo sa obzvlášť podarilo, čo k sebe patrí? Hneď z toho vznikne tvoj prvý návrh.',
  },
  'ANALYSIS.DESCRIPTION_SINGLE_PHOTO': {
    de: 'Velmora sieht deine Fotos durch und sucht die schönsten für deine Abzüge aus.',
    cs: 'Velmora si prohlíží tvoje fotky a vybírá ty nejhezčí k vytištění.',
    sk: 'Velmora si prezerá tvoje fotky a vyberá tie najkrajšie na vytlačenie.',
  },
  'ANALYSIS.FINISHED': {
    de: 'Dein Fotobuch ist bereit!',
    cs: 'Tvoje fotokniha je připravená!',
    sk: 'Tvoja fotokniha je pripravená!',
  },
  'ANALYSIS.FINISHED_SINGLE_PHOTO': {
    de: 'Deine schönsten Fotos sind ausgesucht!',
    cs: 'Tvoje nejhezčí fotky jsou vybrané!',
    sk: 'Tvoje najkrajšie fotky sú vybrané!',
  },
  'ANALYSIS.OPEN_PROJECT': { de: 'Jetzt ansehen', cs: 'Prohlédnout', sk: 'Pozrieť si' },
  'CALENDAR.ANALYSIS.FINISHED': {
    de: 'Dein Kalender ist bereit!',
    cs: 'Tvůj kalendář je připravený!',
    sk: 'Tvoj kalendár je pripravený!',
  },
  'CALENDAR.ANALYSIS.TITLE': { de: 'Mein Kalender', cs: 'Můj kalendář', sk: 'Môj kalendár' },
  'DESIGN.FTUS.DESCRIPTION': {
    de: 'Du musst nicht warten: Titel, Stil und Farben kannst du jetzt schon aussuchen.',
    cs: 'Nemusíš čekat: název, styl a barvy si můžeš vybrat už teď.',
    sk: 'Nemusíš čakať: názov, štýl a farby si môžeš vybrať už teraz.',
  },
  'PRE_SELECTION.AUTO.YEAR_IN_REVIEW': {
    de: 'Dein Jahr {year}',
    cs: 'Tvůj rok {year}',
    sk: 'Tvoj rok {year}',
  },
  'SINGLE_PHOTOS_OVERVIEW.TITLE': { de: 'Meine Abzüge', cs: 'Fotky k tisku', sk: 'Fotky na tlač' },
};
