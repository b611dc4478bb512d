/** The call of a background upload that failed. */
export enum UploadStep {
  /**
   * The texts end up in the message of BackendCallException, so changing one changes what logs and
   * message checks see.
   */
  GET_UPLOAD_URL = 'GET_UPLOAD_URL',
  UPLOAD = 'UPLOAD',
  CONFIRM_UPLOAD = 'CONFIRM_UPLOAD',
}

/**
 * Every field is optional because a failed load may know the file by one name or another;
 * missingFileMessage builds its text from those that are present.
 */
export interface MissingFile {
  readonly fileName?: string;
  readonly originalPath?: string;
  readonly projectInternalPath?: string;
  readonly originalMessage?: string;
}

export class FileNotFoundException extends Error {
  /**
   * The guards read this text through the failure's constructor, so it must differ from the type
   * of every other class here. It also has to stay the same across separately loaded copies, or
   * isFileNotFoundException stops recognising their errors.
   */
  static readonly type: string = 'FileNotFoundException';
  /**
   * Without this field the name would be the inherited 'Error'.
   */
  override readonly name = 'FileNotFoundException';

  constructor(readonly props: MissingFile) {
    super(missingFileMessage(props));
  }
}

export class NoDiskSpaceException extends Error {
  static readonly type: string = 'NoDiskSpaceException';

  constructor(
    readonly requiredBytes: number,
    readonly originalMessage: string,
  ) {
    super(`Not enough space on disk. Tried to write ${requiredBytes} bytes (${originalMessage})`);
  }
}

export class UploadCancelledException extends Error {
  static readonly type: string = 'UploadCancelledException';

  /**
   * A missing or empty reason leaves the bare class name as the message; 'closed' gives
   * "UploadCancelledException: closed".
   */
  constructor(reason?: string) {
    super(reason ? `UploadCancelledException: ${reason}` : 'UploadCancelledException');
  }
}

/** @public */
export class BackendCallException extends Error {
  /**
   * UPLOAD, 'r1' and 'timeout' give "error during UPLOAD, r1, timeout"; the three parts also stay
   * readable as fields, so nobody has to parse the text.
   */
  constructor(
    readonly effectedCall: UploadStep,
    readonly requestId: string,
    readonly internalMsg: string,
  ) {
    super(`error during ${effectedCall}, ${requestId}, ${internalMsg}`);
  }
}

/**
 * Inherits the constructor and so needs a step, a request id and a message. The base class has no
 * static type, which means that a plain BackendCallException matches neither this guard nor the
 * one for ConnectionException.
 */
export class UnauthenticatedException extends BackendCallException {
  static readonly type: string = 'UnauthenticatedException';
}

export class ConnectionException extends BackendCallException {
  static readonly type: string = 'ConnectionException';
}

export class WrappedException extends Error {
  static readonly type: string = 'WrappedException';

  /**
   * The cause may be anything that was thrown, not just an Error, so narrow it before reading from
   * it.
   */
  constructor(
    message: string,
    override readonly cause: unknown,
  ) {
    super(message);
  }
}

export class ImageTooLargeException extends Error {
  static readonly type: string = 'ImageTooLargeException';

  /**
   * The path is kept as a field alone; the message is the same for every image.
   */
  constructor(readonly originalPath?: string) {
    super('ImageTooLargeException');
  }
}

export class ImageUnreadableException extends Error {
  static readonly type: string = 'ImageUnreadableException';

  constructor(readonly originalPath?: string) {
    super('ImageUnreadableException');
  }
}

export class AnalysisCancelledException extends Error {
  constructor() {
    super('AnalysisCancelledException');
  }
}

export class RequestUrlError extends Error {
  constructor(url: string) {
    super(`request URL: ${url}`);
  }
}

export class InternetConnectionDeclineException extends Error {
  constructor() {
    super('InternetConnectionDeclineException');
  }
}

/** Nothing has come for so long that it counts as no connection. */
export class SilentLineException extends Error {}

/** An answer without what it must hold counts as none. */
export class UnusableAnswerException extends Error {}

/**
 * The message is the failure's String form: an Error turns into "TypeError: x", while a plain
 * object gives no more than "[object Object]".
 */
export class GenericNativeException extends Error {
  constructor(failure: unknown) {
    super(toText(failure));
  }
}

/**
 * Writes the failure as JSON, so that the fields of a plain object stay visible: { code: 5 } ends
 * the message with {"code":5}, and a thrown string appears in quotes.
 */
export class UnknownError extends Error {
  constructor(failure: unknown) {
    super(`Encountered unknown error: ${toJsonText(failure)}`);
  }
}

export class AuthenticationCancelledException extends Error {
  constructor() {
    super('User cancelled authentication');
  }
}

/** @public */
export class ImageResourceSizeException extends Error {
  constructor() {
    super('ImageResourceSizeException');
  }
}

/**
 * Has no constructor of its own, so the caller's message goes to Error unchanged.
 */
export class ResourceNotFoundException extends Error {}

export class SessionNotFoundException extends Error {
  constructor() {
    super('SessionNotFoundException');
  }
}

export class DownscalerNotFoundException extends Error {}

export class UndefinedCanvasContextException extends Error {
  constructor() {
    super('UndefinedCanvasContextException');
  }
}

export class UploadMetadataInitException extends Error {
  constructor() {
    super('UploadMetadataInitException');
  }
}

export class ProjectOpenException extends Error {}

export class ProductDataException extends Error {}

/** @public */
export class InvalidNavigationStateException extends Error {}

export class PermissionDeniedException extends Error {
  constructor() {
    super('PERM_DENIED');
  }
}

export class RotationNotImplemented extends Error {
  constructor() {
    super('[RotationNotImplemented] Text rendering only supports 90 deg increment rotations.');
  }
}

export class FontSizeLimitingError extends Error {
  constructor(detail: string) {
    super(`[FontSizeLimitingError] Could not render text with a fontSize limit: ${detail}`);
  }
}

export class NoSelectedProductException extends Error {
  constructor() {
    super('Expected selected product, but none was set');
  }
}

/**
 * These calls run while the module loads, so they must stay below the classes whose static type
 * they read. guardOf itself may stand further down because function declarations are hoisted.
 */
export const isFileNotFoundException = guardOf(FileNotFoundException);
export const isNoDiskSpaceException = guardOf(NoDiskSpaceException);
export const isUploadCancelledException = guardOf(UploadCancelledException);
export const isUnauthenticatedException = guardOf(UnauthenticatedException);
export const isConnectionException = guardOf(ConnectionException);
export const isWrappedException = guardOf(WrappedException);
export const isImageTooLargeException = guardOf(ImageTooLargeException);
export const isImageUnreadableException = guardOf(ImageUnreadableException);

/** Whether code that is fetched when it is needed did not come. Browsers tell it by words alone. */
export function isMissingPart(failure: unknown): failure is Error {
  // Covers the wordings of several browsers, such as "Failed to fetch dynamically imported module"
  // and "Importing a module script failed", in any letter case. The TypeError check below keeps
  // other errors that merely quote these words out.
  const words = /dynamically imported module|importing a module script failed/i;
  return failure instanceof TypeError && words.test(failure.message);
}

/** Whether the customer has ended the work and knows why nothing came of it. */
export function isCancellation(failure: unknown): boolean {
  // The upload case is told by its type text; the other two classes carry no static type and are
  // told by instanceof.
  return (
    isUploadCancelledException(failure) ||
    failure instanceof InternetConnectionDeclineException ||
    failure instanceof AuthenticationCancelledException
  );
}

export function toError(failure: unknown): Error {
  // An Error comes back as the same object, which keeps its class, stack and fields. Anything else
  // is wrapped, even null, whose message then ends in "null".
  return failure instanceof Error ? failure : new UnknownError(failure);
}

/**
 * Asks for no constructor signature, so classes with different constructor parameters all fit. The
 * prototype member is what lets TypeScript infer Kind from the class passed in.
 */
interface TypedErrorKind<Kind extends Error> {
  readonly type: string;
  readonly prototype: Kind;
}

// Compares texts, not classes: separately loaded code may hold a second copy of a class.
function guardOf<Kind extends Error>({ type }: TypedErrorKind<Kind>) {
  // The texts must be equal, so a subclass that sets its own type no longer passes its parent's
  // guard, while one that sets none inherits the parent's text and passes.
  return (failure: unknown): failure is Kind => typeOf(failure) === type;
}

function typeOf(failure: unknown): unknown {
  // Accepts whatever was thrown: null, undefined and objects without a constructor give undefined
  // here, and a string leads to String, which has no type. None of these equals a guard's text.
  const kind = (failure as { constructor?: { type?: unknown } } | null | undefined)?.constructor;
  return kind?.type;
}

function missingFileMessage(file: MissingFile): string {
  // The original path wins over the file name. A file with fileName 'a.jpg' and originalMessage
  // 'EIO' gives "Could not load file a.jpg original message EIO".
  const parts = [`Could not load file ${file.originalPath ?? file.fileName ?? ''}`];
  if (file.projectInternalPath) parts.push(`or project path ${file.projectInternalPath}`);
  if (file.originalMessage) parts.push(`original message ${file.originalMessage}`);
  return parts.join(' ');
}

function toText(value: unknown): string {
  try {
    // String throws for an object that cannot be turned into a primitive, such as one made by
    // Object.create(null). The fallback then gives "[object Object]", so that building an error
    // message does not itself fail.
    return String(value);
  } catch {
    return Object.prototype.toString.call(value);
  }
}

function toJsonText(value: unknown): string {
  try {
    // JSON.stringify returns undefined for undefined, functions and symbols, hence the second
    // choice. It throws on circular objects and on a bigint, which the catch turns into plain
    // text: 10n becomes "10".
    return JSON.stringify(value) ?? toText(value);
  } catch {
    return toText(value);
  }
}
