import { deviceTexts } from '../texts';

export const storageText = deviceTexts({
  de: {
    title: 'Speicher',
    usage: '{used} belegt, {free} frei',
    kept: 'Deine Fotos und Projekte bleiben hier, bis du sie löschst.',
    notKept: 'Wird der Platz knapp, kann der Browser deine Fotos und Projekte löschen.',
    keptForDays:
      'Dein Browser löscht deine Fotos und Projekte hier, wenn du sieben Tage lang nicht bei Velmora vorbeischaust. Speichere Projekte in der Cloud oder sichere sie als Datei.',
    keep: 'Dauerhaft behalten',
    keepRefused: 'Der Browser erlaubt das noch nicht. Sichere deine Projekte am besten als Datei.',
    save: 'Projekte sichern',
    open: 'Sicherung öffnen',
    wait: 'Einen Moment …',
    fileName: 'Velmora-Projekte {date}',
    opened: 'Neue Projekte: {count}. Du findest sie unter „Meine Projekte“.',
    versionName: 'Sicherung von {name}',
    unsavedLeftOut:
      'Gesichert ist, was du gespeichert hast. Ein Projekt hat noch ungespeicherte Änderungen: Speichere es und sichere dann noch einmal.',
    photosLeftOut:
      'In der Datei sind deine Projekte, nicht deine Fotos. Heb die Originale auf, sonst bleiben später Rahmen leer.',
    saveFailed:
      'Die Sicherung hat nicht geklappt. Deine Projekte sind hier unverändert. Versuch es bitte noch einmal.',
    designsOpened: 'Deine eigenen Designs sind wieder da.',
    nothingNew: 'Alle Projekte aus dieser Sicherung sind schon da.',
    unreadable: 'Das ist keine Sicherung von Velmora, oder die Datei ist beschädigt.',
    full: 'Für diese Sicherung ist nicht genug Platz. Was schon da war, ist sicher.',
  },
  cs: {
    title: 'Úložiště',
    usage: 'Obsazeno {used}, volno {free}',
    kept: 'Tvoje fotky a projekty tu zůstanou, dokud je nesmažeš.',
    notKept: 'Když bude málo místa, může prohlížeč tvoje fotky a projekty smazat.',
    keptForDays:
      'Když se ve Velmoře sedm dní neukážeš, prohlížeč tu tvoje fotky a projekty smaže. Ulož si projekty do cloudu, nebo je zálohuj do souboru.',
    keep: 'Uchovat natrvalo',
    keepRefused: 'Prohlížeč to zatím nedovolil. Nejlepší bude zálohovat projekty do souboru.',
    save: 'Zálohovat projekty',
    open: 'Otevřít zálohu',
    wait: 'Okamžik…',
    fileName: 'Projekty Velmora {date}',
    opened: 'Nové projekty: {count}. Najdeš je v části „Moje projekty“.',
    versionName: 'Záloha: {name}',
    unsavedLeftOut:
      'Záloha obsahuje jen to, co je uložené. Jeden projekt má ještě neuložené změny: ulož ho a pak zálohuj znovu.',
    photosLeftOut:
      'V souboru jsou tvoje projekty, ne fotky. Originály si nech, jinak ti později zůstanou prázdné rámečky.',
    saveFailed:
      'Zálohování se nepovedlo. Tvoje projekty tu zůstaly beze změny. Zkus to prosím znovu.',
    designsOpened: 'Tvoje vlastní návrhy jsou zpět.',
    nothingNew: 'Všechny projekty z této zálohy tu už máš.',
    unreadable: 'Tohle není záloha z Velmory, nebo je soubor poškozený.',
    full: 'Na tuto zálohu není dost místa. Co tu už bylo, je v bezpečí.',
  },
  sk: {
    title: 'Úložisko',
    usage: 'Obsadené {used}, voľné {free}',
    kept: 'Tvoje fotky a projekty tu zostanú, kým ich nezmažeš.',
    notKept: 'Keď bude málo miesta, môže prehliadač tvoje fotky a projekty zmazať.',
    keptForDays:
      'Keď sa vo Velmore sedem dní neukážeš, prehliadač tu tvoje fotky a projekty zmaže. Ulož si projekty do cloudu alebo ich zálohuj do súboru.',
    keep: 'Uchovať natrvalo',
    keepRefused: 'Prehliadač to zatiaľ nedovolil. Najlepšie bude zálohovať projekty do súboru.',
    save: 'Zálohovať projekty',
    open: 'Otvoriť zálohu',
    wait: 'Okamih…',
    fileName: 'Projekty Velmora {date}',
    opened: 'Nové projekty: {count}. Nájdeš ich v časti „Moje projekty“.',
    versionName: 'Záloha: {name}',
    unsavedLeftOut:
      'Záloha obsahuje len to, čo je uložené. Jeden projekt má ešte neuložené zmeny: ulož ho a potom zálohuj znova.',
    photosLeftOut:
      'V súbore sú tvoje projekty, nie fotky. Originály si nechaj, inak ti neskôr zostanú prázdne rámčeky.',
    saveFailed:
      'Zálohovanie sa nepodarilo. Tvoje projekty tu zostali bez zmeny. Skús to, prosím, znova.',
    designsOpened: 'Tvoje vlastné návrhy sú späť.',
    nothingNew: 'Všetky projekty z tejto zálohy tu už máš.',
    unreadable: 'Toto nie je záloha z Velmory alebo je súbor poškodený.',
    full: 'Na túto zálohu nie je dosť miesta. Čo tu už bolo, je v bezpečí.',
  },
});
