import {
  ConnectionException,
  FileNotFoundException,
  isConnectionException,
  isFileNotFoundException,
  isUnauthenticatedException,
  NoDiskSpaceException,
  toError,
  UnauthenticatedException,
  UploadCancelledException,
  UploadStep,
} from './errors';

describe('errors', () => {
  it.each([
    [new FileNotFoundException({ originalPath: '/a.jpg' }), 'Could not load file /a.jpg'],
    [
      new FileNotFoundException({
        fileName: 'a.jpg',
        projectInternalPath: 'p/a.jpg',
        originalMessage: 'gone',
      }),
      'Could not load file a.jpg or project path p/a.jpg original message gone',
    ],
    [
      new NoDiskSpaceException(1024, 'disk full'),
      'Not enough space on disk. Tried to write 1024 bytes (disk full)',
    ],
    [new UploadCancelledException('by user'), 'UploadCancelledException: by user'],
    [new ConnectionException(UploadStep.UPLOAD, 'r1', 'reset'), 'error during UPLOAD, r1, reset'],
  ])('say what happened: %s', (error, message) => {
    expect(error.message).toBe(message);
  });

  it('tells kinds with a common base apart', () => {
    const error = new UnauthenticatedException(UploadStep.UPLOAD, 'r1', 'expired');
    expect(isUnauthenticatedException(error)).toBe(true);
    expect(isConnectionException(error)).toBe(false);
  });

  it('recognises a kind that was loaded a second time', () => {
    class SecondCopy extends Error {
      static readonly type = 'FileNotFoundException';
    }
    expect(isFileNotFoundException(new SecondCopy())).toBe(true);
  });

  it.each([undefined, null, 'FileNotFoundException', new Error('x'), Object.create(null)])(
    'does not take %s for a missing file',
    (value) => {
      expect(isFileNotFoundException(value)).toBe(false);
    },
  );

  it('makes an error of anything, even of what has no JSON text', () => {
    const circular: Record<string, unknown> = {};
    circular['self'] = circular;
    for (const value of [circular, 1n, undefined, Object.create(null)]) {
      expect(toError(value).message).toMatch(/^Encountered unknown error: ./);
    }
  });
});
