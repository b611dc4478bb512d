import type { Texts } from './text.ts';

export const texts: Texts = {
  'CALENDAR.CUSTOMIZE_CALENDAR': {
    de: 'Wann soll dein Kalender beginnen?',
    cs: 'Kdy má tvůj kalendář začínat?',
    sk: 'Kedy sa má tvoj kalendár začínať?',
  },
  'CALENDAR.DESIGN.EVENTS.NAME': {
    de: 'Was gibt es zu feiern?',
    cs: 'Co se bude slavit?',
    sk: 'Čo sa bude oslavovať?',
  },
  'CALENDAR.DESIGN.EVENTS.NONE': {
    de: 'Trag Geburtstage und andere Tage ein, die du nicht vergessen willst. Sie stehen dann in ihrem Monat.',
    cs: 'Přidej narozeniny a další dny, na které nechceš zapomenout. Najdeš je pak u jejich měsíce.',
    sk: 'Pridaj narodeniny a ďalšie dni, na ktoré nechceš zabudnúť. Nájdeš ich potom pri ich mesiaci.',
  },
  'CALENDAR.DESIGN.EVENTS.NEW': {
    de: 'Tag eintragen',
    cs: 'Přidat den',
    sk: 'Pridať deň',
  },
  'CALENDAR.DESIGN.EVENTS.OUTSIDE_CALENDAR': {
    de: 'Nicht in diesem Kalender',
    cs: 'Není v tomto kalendáři',
    sk: 'Nie je v tomto kalendári',
  },
  'CALENDAR.DESIGN.EVENTS.UPDATE': { de: 'Tag ändern', cs: 'Upravit den', sk: 'Upraviť deň' },
  'CALENDAR.DESIGN.EVENTS.WITHOUT_NAME': {
    de: 'Nur farbig, der Name passt nicht mehr',
    cs: 'Jen barevně, název se už nevejde',
    sk: 'Len farebne, názov sa už nezmestí',
  },
  'CALENDAR.DESIGN.HOLIDAYS.MISSING': {
    de: 'Die Feiertage lassen sich gerade nicht laden. Im fertigen Kalender kannst du sie unter „Feiertage“ noch hinzufügen.',
    cs: 'Státní svátky se teď nedají načíst. Do hotového kalendáře je můžeš přidat v části „Státní svátky“.',
    sk: 'Sviatky sa teraz nedajú načítať. Do hotového kalendára ich môžeš pridať v časti „Sviatky“.',
  },
  'CALENDAR.DESIGN.HOLIDAYS.NONE': {
    de: 'Die Feiertage lassen sich gerade nicht laden. Schau später noch einmal vorbei.',
    cs: 'Státní svátky se teď nedají načíst. Podívej se sem později znovu.',
    sk: 'Sviatky sa teraz nedajú načítať. Pozri sa sem neskôr znova.',
  },
  'CALENDAR.DESIGN.HOLIDAYS.PRINT_ALL': {
    de: 'Feiertage im Kalender zeigen',
    cs: 'Ukázat státní svátky v kalendáři',
    sk: 'Ukázať sviatky v kalendári',
  },
  'CALENDAR.ERRORS.DATE_INVALID': {
    de: 'Schreib das Datum bitte so: 24.12.',
    cs: 'Napiš datum prosím takto: 24. 12.',
    sk: 'Napíš dátum, prosím, takto: 24. 12.',
  },
  'CALENDAR.ERRORS.DATE_NOT_IN_CALENDAR_YEAR': {
    de: 'Dein Kalender geht vom {first} bis zum {last}.',
    cs: 'Tvůj kalendář je od {first} do {last}.',
    sk: 'Tvoj kalendár je od {first} do {last}.',
  },
  'CALENDAR.ERRORS.DAY_MISSING': {
    de: 'Diesen Tag gibt es in dem Jahr nicht.',
    cs: 'Takový den v tom roce není.',
    sk: 'Taký deň v tom roku nie je.',
  },
  'CALENDAR.PERSONAL_DAYS_OUT_OF_RANGE_DIALOG.CONFIRM': {
    de: 'Beginn ändern',
    cs: 'Změnit začátek',
    sk: 'Zmeniť začiatok',
  },
  'CALENDAR.PERSONAL_DAYS_OUT_OF_RANGE_DIALOG.DESCRIPTION_AM': {
    de: 'Einige deiner eigenen Tage liegen außerhalb der neuen zwölf Monate und sind dann nicht zu sehen. Auf der Liste bleiben sie, du kannst ihr Datum dort ändern.',
    cs: 'Některé tvoje dny neleží v nových dvanácti měsících, takže je v kalendáři neuvidíš. V seznamu zůstanou a jejich datum tam můžeš změnit.',
    sk: 'Niektoré tvoje dni neležia v nových dvanástich mesiacoch, takže ich v kalendári neuvidíš. V zozname zostanú a ich dátum tam môžeš zmeniť.',
  },
  'CALENDAR.PERSONAL_DAYS_OUT_OF_RANGE_DIALOG.DESCRIPTION_CHECK_TITLE': {
    de: 'Steht das Jahr auch in deinen eigenen Texten? Dann ändere es dort bitte selbst.',
    cs: 'Máš rok i ve svých vlastních textech? Tam ho prosím změň ručně.',
    sk: 'Máš rok aj vo svojich vlastných textoch? Tam ho, prosím, zmeň ručne.',
  },
  'CALENDAR.PERSONAL_DAYS_OUT_OF_RANGE_DIALOG.DESCRIPTION_MM': {
    de: 'Einige deiner eigenen Tage liegen außerhalb der neuen zwölf Monate und sind dann nicht zu sehen. Steht das Jahr auch in deinen eigenen Texten, dann ändere es dort bitte selbst.',
    cs: 'Některé tvoje dny neleží v nových dvanácti měsících, takže je v kalendáři neuvidíš. Pokud máš rok i ve vlastních textech, změň ho tam prosím ručně.',
    sk: 'Niektoré tvoje dni neležia v nových dvanástich mesiacoch, takže ich v kalendári neuvidíš. Ak máš rok aj vo vlastných textoch, zmeň ho tam, prosím, ručne.',
  },
  'CALENDAR.PERSONAL_DAYS_OUT_OF_RANGE_DIALOG.TITLE': {
    de: 'Nicht alle Tage passen hinein',
    cs: 'Ne všechny dny se vejdou',
    sk: 'Nie všetky dni sa zmestia',
  },
  'CALENDAR.PERSONAL_DAYS_OUT_OF_RANGE_DIALOG.TITLE_CHECK_TITLE': {
    de: 'Stimmt der Titel dann noch?',
    cs: 'Bude název pořád sedět?',
    sk: 'Bude názov stále sedieť?',
  },
  'CALENDAR.START_MONTH': { de: 'Erster Monat', cs: 'První měsíc', sk: 'Prvý mesiac' },
  'CALENDAR.START_YEAR': { de: 'Jahr', cs: 'Rok', sk: 'Rok' },
};
