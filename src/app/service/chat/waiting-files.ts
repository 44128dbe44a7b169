/** Pictures and clips of messages that wait for a line, by the messages' ids: they outlive a restart of the client. */
const opened = () =>
  new Promise<IDBDatabase>((resolve, reject) => {
    const request = indexedDB.open('chat', 1);
    request.onupgradeneeded = () => request.result.createObjectStore('files');
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error ?? new Error());
  });

async function inStore<Result>(
  mode: IDBTransactionMode,
  use: (store: IDBObjectStore) => IDBRequest<Result>,
): Promise<Result> {
  const db = await opened();
  try {
    return await new Promise<Result>((resolve, reject) => {
      const request = use(db.transaction('files', mode).objectStore('files'));
      request.onsuccess = () => resolve(request.result);
      request.onerror = () => reject(request.error ?? new Error());
    });
  } finally {
    db.close();
  }
}

/** Those of this run: a browser may keep nothing. */
const files = new Map<string, Blob>();
const orNothing = () => undefined;

export function keepFile(id: string, file: Blob): void {
  files.set(id, file);
  void inStore('readwrite', (store) => store.put(file, id)).catch(orNothing);
}

export const keptFile = async (id: string): Promise<Blob | undefined> =>
  files.get(id) ??
  inStore<Blob | undefined>('readonly', (store) => store.get(id) as IDBRequest<Blob | undefined>).catch(orNothing);

export function dropFile(id: string): void {
  files.delete(id);
  void inStore('readwrite', (store) => store.delete(id)).catch(orNothing);
}

export function dropAllFiles(): void {
  files.clear();
  void inStore('readwrite', (store) => store.clear()).catch(orNothing);
}
