import { HttpClient, HttpHeaders, HttpParams } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { firstValueFrom, map } from 'rxjs';
import * as v from 'valibot';
import { UnusableAnswerException } from '@/core/errors';
import { isDefined } from '@/core/values';
import { basePath } from '@/core/base-path';
import { preferredMime, REST_CONFIGURATION } from './configuration';

type Parameters = Readonly<Record<string, string | number | boolean | null | undefined>>;

interface RestRequest<Answer> {
  /** The operation's name, for the message about a missing parameter. */
  readonly operation: string;
  readonly method: 'GET' | 'POST' | 'PUT' | 'DELETE';
  /** Below the base path; `{name}` stands for the required parameter of that name. */
  readonly path: string;
  /** In the order in which the operation takes them. */
  readonly required?: Readonly<Record<string, unknown>>;
  /** Sent in this order; absent values are left out. */
  readonly query?: Parameters;
  readonly headers?: Parameters;
  readonly body?: unknown;
  /** The types in which the operation answers: JSON, unless it says otherwise. */
  readonly answerTypes?: readonly string[];
  /** An answer of another form counts as none. */
  readonly answer?: v.GenericSchema<unknown, Answer>;
}

const JSON_TYPES = ['application/json'];

/** Turns the operations of the backend's services into requests of one form. */
@Injectable({ providedIn: 'root' })
export class RestClient {
  private readonly http = inject(HttpClient);
  private readonly configuration = inject(REST_CONFIGURATION);
  private readonly basePath = inject(basePath) || this.configuration.basePath || '/';

  /** Fails at once, not by its promise, when a required parameter is missing. */
  send<Answer>(request: RestRequest<Answer>): Promise<Answer> {
    const { operation, method, path, required = {}, body, answer } = request;
    requireAll(operation, required);
    const received = this.http.request<Answer>(method, this.basePath + fillPath(path, required), {
      params: new HttpParams({ fromObject: present(request.query) }),
      headers: headersOf(request),
      withCredentials: this.configuration.withCredentials ?? false,
      body,
    });
    return firstValueFrom(answer ? received.pipe(map((json) => usable(answer, json))) : received);
  }
}

function usable<Answer>(form: v.GenericSchema<unknown, Answer>, json: unknown): Answer {
  const { success, output, issues } = v.safeParse(form, json);
  if (success) return output;
  throw new UnusableAnswerException(v.summarize(issues));
}

function requireAll(operation: string, required: Readonly<Record<string, unknown>>): void {
  const missing = Object.keys(required).find((name) => !isDefined(required[name]));
  if (missing === undefined) return;
  throw new Error(`Required parameter ${missing} was null or undefined when calling ${operation}.`);
}

function fillPath(path: string, values: Readonly<Record<string, unknown>>): string {
  return path.replace(/\{(\w+)\}/g, (_, name: string) => encodeURIComponent(String(values[name])));
}

function headersOf({ headers, body, answerTypes = JSON_TYPES }: RestRequest<unknown>): HttpHeaders {
  const contentType = body === undefined ? undefined : preferredMime(JSON_TYPES);
  return new HttpHeaders(
    present({ ...headers, Accept: preferredMime(answerTypes), 'Content-Type': contentType }),
  );
}

function present(parameters: Parameters = {}): Record<string, string> {
  const entries = Object.entries(parameters).filter(([, value]) => isDefined(value));
  return Object.fromEntries(entries.map(([name, value]) => [name, String(value)]));
}
