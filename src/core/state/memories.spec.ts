import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { endMemoriesOf, resetProjectState, type Owner, remembersFor } from './memories';
import { Store } from './store';

const owners: readonly Owner[] = [
  'device',
  'country',
  'account',
  'screen',
  'coming-project',
  'open-project',
  'open-book',
  'open-page-based',
];

class Note extends Store<{ readonly text: string }> {
  constructor(owner: Owner) {
    super(`note of ${owner}`, owner, { text: '' });
    this.update({ text: 'kept' });
  }
}

const notes = () => {
  const all = owners.map((owner) => new Note(owner));
  onTestFinished(() => all.forEach((note) => note.ngOnDestroy()));
  return () => all.filter((note) => note.getValue().text).map(({ owner }) => owner);
};

it('a memory ends with its owner and no other', () => {
  const kept = notes();
  endMemoriesOf('open-book', 'coming-project');
  expect(kept()).toEqual(owners.filter((owner) => !/book|coming/.test(owner)));
  resetProjectState();
  expect(kept()).toEqual(['device', 'country', 'account', 'screen']);
});

it('services remember outside of stores, too, for as long as they live', () => {
  const forget = vi.fn();
  @Injectable()
  class Timer {
    constructor() {
      remembersFor('open-project', forget);
    }
  }
  TestBed.configureTestingModule({ providers: [Timer] });
  TestBed.inject(Timer);
  resetProjectState();
  expect(forget).toHaveBeenCalledOnce();
  TestBed.resetTestingModule();
  resetProjectState();
  expect(forget).toHaveBeenCalledOnce();
});
