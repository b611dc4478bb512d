import { deviceTexts } from '../texts';

export const startText = deviceTexts({
  de: {
    elsewhereTitle: 'Hier geht es gleich weiter',
    elsewhere:
      'Velmora ist schon in einem anderen Fenster offen. Wenn du hier weitermachst, hält das andere Fenster an.',
    useHere: 'Hier weitermachen',
    failedTitle: 'Velmora kann gerade nicht starten',
    storageFailed:
      'Der Browser gibt den Speicher für deine Projekte nicht frei. Deine Daten sind unverändert. In einem privaten Fenster klappt es nicht, sonst hilft oft ein neuer Versuch.',
    diskFull:
      'Auf diesem Gerät ist kein Platz mehr. Deine Projekte sind sicher. Schaffe etwas Platz und versuche es dann noch einmal.',
    tryAgain: 'Noch einmal versuchen',
  },
  cs: {
    elsewhereTitle: 'Za chvilku pokračujeme tady',
    elsewhere:
      'Velmora už je otevřená v jiném okně. Když budeš pokračovat tady, druhé okno se pozastaví.',
    useHere: 'Pokračovat tady',
    failedTitle: 'Velmora se teď nemůže spustit',
    storageFailed:
      'Prohlížeč nám nedal přístup k úložišti tvých projektů. Tvoje data zůstala beze změny. V anonymním okně to nejde, jinak často pomůže nový pokus.',
    diskFull:
      'V tomto zařízení už není místo. Tvoje projekty jsou v bezpečí. Uvolni trochu místa a zkus to znovu.',
    tryAgain: 'Zkusit znovu',
  },
  sk: {
    elsewhereTitle: 'O chvíľu pokračujeme tu',
    elsewhere:
      'Velmora je už otvorená v inom okne. Keď budeš pokračovať tu, druhé okno sa pozastaví.',
    useHere: 'Pokračovať tu',
    failedTitle: 'Velmora sa teraz nemôže spustiť',
    storageFailed:
      'Prehliadač nám nedal prístup k úložisku tvojich projektov. Tvoje údaje zostali bez zmeny. V anonymnom okne to nejde, inak často pomôže nový pokus.',
    diskFull:
      'V tomto zariadení už nie je miesto. Tvoje projekty sú v bezpečí. Uvoľni trochu miesta a skús to znova.',
    tryAgain: 'Skúsiť znova',
  },
});
