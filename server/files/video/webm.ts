/** Numbers and texts of a WebM file: an id, the length of what follows, and that. */
const element = (id: number, ...content: Buffer[]): Buffer => {
  const body = Buffer.concat(content);
  const name = Buffer.from(id.toString(16).padStart(2, '0'), 'hex');
  // Eight bytes for every length: the places of the parts can be worked out before they are written.
  const length = Buffer.alloc(8);
  length.writeBigUInt64BE(BigInt(body.length) | (1n << 56n));
  return Buffer.concat([name, length, body]);
};

const whole = (id: number, value: number): Buffer => {
  const bytes = Buffer.alloc(8);
  bytes.writeBigUInt64BE(BigInt(value));
  return element(id, bytes);
};

const decimal = (id: number, value: number): Buffer => {
  const bytes = Buffer.alloc(8);
  bytes.writeDoubleBE(value);
  return element(id, bytes);
};

const text = (id: number, value: string): Buffer => element(id, Buffer.from(value));

/** The VP8 picture inside a lossy WebP file without transparency. */
function frameOf(webp: Buffer): Buffer {
  const at = webp.indexOf('VP8 ');
  if (at < 0) throw new Error('This is no lossy WebP picture');
  return webp.subarray(at + 8, at + 8 + webp.readUInt32LE(at + 4));
}

function clusterOf(webp: Buffer, at: number): Buffer {
  // Track 1, at the cluster's own time, a whole picture.
  const head = Buffer.from([0x81, 0, 0, 0x80]);
  return element(0x1f43b675, whole(0xe7, at), element(0xa3, head, frameOf(webp)));
}

const cuesOf = (clusters: Buffer[], every: number, first: number): Buffer => {
  let place = first;
  const points = clusters.map((cluster, index) => {
    const point = element(0xbb, whole(0xb3, index * every), element(0xb7, whole(0xf7, 1), whole(0xf1, place)));
    place += cluster.length;
    return point;
  });
  return element(0x1c53bb6b, ...points);
};

/**
 * A silent film from lossy WebP pictures of one size: each of them is a whole picture of VP8, so nothing needs to be
 * encoded anew. `every` is the time of one picture in milliseconds.
 */
export function filmOf(pictures: Buffer[], size: { width: number; height: number }, every: number): Buffer {
  const head = element(
    0x1a45dfa3,
    whole(0x4286, 1),
    whole(0x42f7, 1),
    whole(0x42f2, 4),
    whole(0x42f3, 8),
    text(0x4282, 'webm'),
    whole(0x4287, 2),
    whole(0x4285, 2),
  );
  const about = element(
    0x1549a966,
    whole(0x2ad7b1, 1_000_000),
    decimal(0x4489, pictures.length * every),
    text(0x4d80, 'Vantorelle'),
    text(0x5741, 'Vantorelle'),
  );
  const picture = element(0xe0, whole(0xb0, size.width), whole(0xba, size.height));
  const track = element(0xae, whole(0xd7, 1), whole(0x73c5, 1), whole(0x83, 1), text(0x86, 'V_VP8'), picture);
  const tracks = element(0x1654ae6b, track);
  const clusters = pictures.map((webp, index) => clusterOf(webp, index * every));
  const before = about.length + tracks.length;
  const cues = cuesOf(clusters, every, before + cuesOf(clusters, every, 0).length);
  return Buffer.concat([head, element(0x18538067, about, tracks, cues, ...clusters)]);
}
