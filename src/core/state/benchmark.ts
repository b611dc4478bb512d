import '@angular/compiler';
import { Injector, ɵINJECTOR_SCOPE as INJECTOR_SCOPE } from '@angular/core';
import { castDraft, produce } from 'immer';
import { EntityQuery } from './query';
import { EntityStore } from './store';
import { UndoRedoHistoryActions } from './undo-redo-history';
import { UndoRedoHistoryKeyPersistor } from './undo-redo-history-keys';

const RECORD_COUNT = 7000;
const PAGE_COUNT = 7;
const ROUNDS = 200;

interface Node {
  readonly id: string;
  readonly page: number;
  readonly position: { readonly x: number; readonly y: number };
  readonly content: { readonly photo: string; readonly filters: readonly string[] };
}

class DocumentStore extends EntityStore<Node> {
  constructor() {
    super('benchmark-document', 'device', {}, ({ id }) => id);
  }
}

const newNode = (index: number): Node => ({
  id: crypto.randomUUID(),
  page: index % PAGE_COUNT,
  position: { x: index, y: index },
  content: { photo: `photo-${index}`, filters: [] },
});

const nodes = Array.from({ length: RECORD_COUNT }, (_, index) => newNode(index));

function measure(name: string, run: (round: number) => void, prepare?: (round: number) => void) {
  const times: number[] = [];
  for (let round = 0; round < 2 * ROUNDS; round++) {
    prepare?.(round);
    const start = performance.now();
    run(round);
    // The first half only warms up.
    if (round >= ROUNDS) times.push(performance.now() - start);
  }
  times.sort((a, b) => a - b);
  const at = (share: number) => Number(times[Math.floor(share * ROUNDS)]?.toFixed(3));
  return { name, medianMs: at(0.5), slowestOfTwentyMs: at(0.95) };
}

/** Called by `tools/bench/state.ts`. */
export function measureState() {
  const injector = Injector.create({ providers: [{ provide: INJECTOR_SCOPE, useValue: 'root' }] });
  const history = injector.get(UndoRedoHistoryActions);
  const keys = injector.get(UndoRedoHistoryKeyPersistor);
  const store = new DocumentStore();
  const query = new EntityQuery(store);
  store.set(nodes);
  keys.setStoresToSnapshotFor('benchmark', [{ name: store.storeName }]);
  query.selectAll().subscribe();

  const idAt = (round: number) => nodes[round]?.id ?? '';
  const pageIds = nodes.filter(({ page }) => page === 0).map(({ id }) => id);
  const move = (ids: readonly string[], x: number) =>
    store.updateEntities(ids, (node) => {
      node.position.x = x;
    });
  const record = () => history.createSnapshotFor('benchmark').unwrap();

  let before = store.getValue().entities;
  let plain: Readonly<Record<string, Node>> = Object.fromEntries(
    nodes.map((node) => [node.id, node]),
  );

  return [
    measure('change one record', (round) => move([idAt(round)], -round)),
    measure('record a step and change one record', (round) => {
      record();
      move([idAt(round)], -1 - round);
    }),
    measure(
      'undo the change of one record',
      () => history.undoFor('benchmark').unwrap(),
      (round) => {
        record();
        move([idAt(round)], round + 0.5);
      },
    ),
    measure('change a page of 1,000 records', (round) => move(pageIds, -round)),
    measure(
      'undo the change of 1,000 records',
      () => history.undoFor('benchmark').unwrap(),
      (round) => {
        record();
        move(pageIds, round + 0.5);
      },
    ),
    measure(
      'add a record after an undone addition',
      (round) =>
        store.update(({ entities }) => {
          entities.set(`second-${round}`, castDraft(newNode(round)));
        }),
      (round) => {
        record();
        store.upsert([newNode(round)]);
        history.undoFor('benchmark').unwrap();
      },
    ),
    measure(
      'tell what has changed',
      () => store.getValue().entities.changesSince(before),
      (round) => {
        before = store.getValue().entities;
        move([idAt(round)], round + 0.5);
      },
    ),
    measure('for comparison: one record of a plain object', (round) => {
      plain = produce(plain, (draft) => {
        const node = draft[idAt(round)];
        if (node) node.position.x = -round;
      });
    }),
  ];
}
