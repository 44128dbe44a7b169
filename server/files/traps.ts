/**
 * Passes in which a JPEG gets sharper, and bytes of packed words in a PNG, which unfold to a thousand times as much. A few
 * kilobytes can hold any number of either.
 */
const most = { scans: 100, packedWords: 64 * 1024 };
/** What follows 0xff in a JPEG. In the points of a scan it's 0, or a number from 0xd0 on where decoding can begin anew. */
const marks = { scan: 0xda, end: 0xd9, withoutLength: (mark: number) => mark < 2 || (mark >= 0xd0 && mark <= 0xd7) };
/** The first four bytes of a PNG, and the names of its pieces with words: always packed, and packed where they say so. */
const png = { beginning: 0x89504e47, packed: 0x7a545874, perhapsPacked: 0x69545874 };

/** Whether a photo is cheap to send and dear to open. Nothing of it is opened to see that. */
export const isTrap = (photo: Buffer): boolean =>
  photo.length > 8 && photo.readUInt32BE() === png.beginning
    ? packedWordsOf(photo) > most.packedWords
    : photo.readUInt16BE() === 0xffd8 && scansOf(photo) > most.scans;

/** Counted from mark to mark: a phone may write its small previews before the photo, and a film behind it. */
function scansOf(jpeg: Buffer): number {
  let scans = 0;
  for (let at = jpeg.indexOf(0xff, 2); at >= 0; at = jpeg.indexOf(0xff, at)) {
    while (jpeg[at + 1] === 0xff) at++;
    const mark = jpeg[at + 1] ?? marks.end;
    if (mark === marks.end || scans > most.scans) break;
    if (mark === marks.scan) scans++;
    at += 2 + (marks.withoutLength(mark) ? 0 : jpeg.readUInt16BE(at + 2));
  }
  return scans;
}

function packedWordsOf(photo: Buffer): number {
  let bytes = 0;
  for (let at = 8; at + 12 <= photo.length;) {
    const [length, name] = [photo.readUInt32BE(at), photo.readUInt32BE(at + 4)];
    const isPacked = name === png.packed || (name === png.perhapsPacked && photo[photo.indexOf(0, at + 8) + 1] === 1);
    if (isPacked) bytes += length;
    at += 12 + length;
  }
  return bytes;
}
