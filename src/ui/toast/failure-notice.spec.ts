import { HttpErrorResponse } from '@angular/common/http';
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { InternetConnectionDeclineException } from '@/core/errors';
import { FailureNotice } from './failure-notice';
import { ToastService } from './toast-service';

const GENERAL = 'COMMON.ERROR.DESCRIPTION';
const CONNECTION = expect.stringContaining('brauchst du eine Verbindung');

it.each([
  { what: 'a lost request', failure: new HttpErrorResponse({ status: 0 }), told: [CONNECTION] },
  {
    what: 'a lost part of the program',
    failure: new TypeError('Failed to fetch dynamically imported module: /chunk.js'),
    told: [CONNECTION],
  },
  { what: 'a refusal', failure: new HttpErrorResponse({ status: 400 }), told: [GENERAL] },
  { what: 'any other failure', failure: new TypeError('x is undefined'), told: [GENERAL] },
  { what: 'no wish to connect', failure: new InternetConnectionDeclineException(), told: [] },
])('tells what $what means for the customer', async ({ failure, told }) => {
  const messages: string[] = [];
  const note = (message: string) => void messages.push(message);
  TestBed.configureTestingModule({
    providers: [
      { provide: ErrorHandler, useValue: { handleError: () => undefined } },
      {
        provide: ToastService,
        useValue: { displayMessage: note, translateAndDisplayMessage: note },
      },
    ],
  });
  await TestBed.inject(FailureNotice).watch(() => Promise.reject(failure));
  expect(messages).toEqual(told);
});
