/*
 * Tests `PictureList` against a server and toasts that are plain objects. `listOf` builds the list
 * along with the means to answer an upload by file name and to read what was said and sent. Since
 * an upload stays open until it is answered, each test decides in which order they end.
 */
import { TestBed } from '@angular/core/testing';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { PictureList } from './picture-list';

type Answer = { errcode: string; data: { domain: string; url: string } | null };
/**
 * `size` is defined on the object itself and hides the inherited getter, so a file counts as many
 * megabytes without holding any.
 */
const photo = (name: string, megabytes = 1): File =>
  Object.defineProperty(new File([''], name), 'size', { value: megabytes * 1024 * 1024 });

/** Uploads answer when the test says so. */
function listOf(most: number, isQuietAtFirst = false, refusal?: string) {
  const said: string[] = [];
  // Keyed by file name: another try puts its new callback in place of the old one, and `answer`
  // then ends the new upload.
  const uploads = new Map<string, (answer: Answer) => void>();
  const http = {
    getToken: () => 'token',
    fileupload: (file: File) => new Promise<Answer>((answer) => uploads.set(file.name, answer)),
  };
  // Translation gives back the key, so `said` can be compared with keys.
  const common = { openErrToast: (text: string) => said.push(text), getLangByPath: (key: string) => key };
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpService, useValue: http },
      { provide: CommonService, useValue: common },
    ],
  });
  // `PictureList` calls `inject()` in its fields, which throws outside an injection context. An
  // empty refusal is left out, so that the list uses its usual text for too many.
  const list = TestBed.runInInjectionContext(
    () => new PictureList({ most, isQuietAtFirst, ...(refusal && { refusal }) }),
  );
  const answer = async (name: string, errcode = '0') => {
    uploads.get(name)?.({ errcode, data: { domain: 'https://files/', url: name } });
    // Lets the waiting `upload` go on and write its result into the entries before the test looks.
    await Promise.resolve();
  };
  return { list, said, answer, sent: () => [...uploads.keys()].join('') };
}

it('keeps the order chosen, whatever arrives first, and waits for all of them', async () => {
  const { list, answer } = listOf(9);
  list.choose([photo('a'), photo('b'), photo('c')]);
  await answer('c');
  await answer('b', '99');
  // "b" has failed and "c" has arrived, but "a" is still open.
  expect(list.isUploading()).toBe(true);
  await answer('a');
  expect(list.isUploading()).toBe(false);
  expect(list.addresses()).toEqual(['https://files/a', 'https://files/c']);

  const refused = list.entries().find(({ type }) => type === 'error');
  // A failed upload keeps its file, as only success or removal deletes it; that is what makes the
  // retry possible.
  if (refused) list.retry(refused);
  expect(list.isUploading()).toBe(true);
  await answer('b');
  expect(list.addresses()).toEqual(['https://files/a', 'https://files/b', 'https://files/c']);
});

it('sends three at a time, and none that was taken out while it waited', async () => {
  const { list, answer, sent } = listOf(9);
  list.choose(['a', 'b', 'c', 'd', 'e'].map((name) => photo(name)));
  expect(sent()).toBe('abc');
  list.remove(list.entries()[3] as never);
  await answer('b');
  // When "b" ends, its place goes to "d", which finds its file gone and sends nothing, and then on
  // to "e". That takes several turns of the promise queue, hence the waiting.
  await vi.waitFor(() => expect(sent()).toBe('abce'));
});

// Each row has the limit, quietness, the sizes of successive choices, the number kept, the toasts
// and the refusal. In the last one 4 exceed the room of 3 and are refused, 2 are taken, another 2
// exceed the room of 1, and the final 1 fits.
it.each([
  ['takes what fits and says so', 9, false, [12], 9, ['community.resMsg.threePictures']],
  ['fills the room that is left', 9, false, [7, 3], 9, ['community.resMsg.threePictures']],
  ['drops surplus first ones quietly where that is the way', 3, true, [4], 3, []],
  ['says so for later ones there too', 3, true, [1, 3], 3, ['community.resMsg.threePictures']],
  ['refuses a choice as a whole where that is the way', 3, false, [4, 2, 2, 1], 3, ['no', 'no'], 'no'],
])('%s', (_what, most, isQuiet, choices, kept, toasts, refusal = '') => {
  const { list, said } = listOf(most, isQuiet, refusal);
  for (const count of choices) list.choose(Array.from({ length: count }, (_, place) => photo(String(place))));
  expect(list.entries().length).toBe(kept);
  // Keys must differ even between choices made in the same millisecond, because changes and files
  // are found by key.
  expect(new Set(list.entries().map(({ key }) => key)).size).toBe(kept);
  expect(said).toEqual(toasts);
});

// The limit itself is still allowed: exactly 10 MB passes.
it('refuses a file above 10 MB and goes on with the others', () => {
  const { list, said } = listOf(9);
  list.choose([photo('huge', 10.01), photo('just fits', 10)]);
  expect(list.entries().length).toBe(1);
  expect(said).toEqual(['community.resMsg.pictureSize']);
});

// The restored entry turns into an error, and as its file is unknown to this list, it can't be
// retried.
it('does not wait for an upload that a restart has ended', () => {
  const { list } = listOf(9);
  list.restore([{ key: '1', type: 'upload', data: 'data:' }]);
  expect(list.isUploading()).toBe(false);
  expect(list.entries().map((entry) => [entry.type, list.canRetry(entry)])).toEqual([['error', false]]);
});
