/** Writes numbers of any length in bits, one after the other. */
export class Bits {
  private bytes = Buffer.alloc(4096);
  private length = 0;
  private waiting = 0;
  private count = 0;

  /** Up to 24 bits. */
  put(value: number, length: number): void {
    this.waiting = (this.waiting << length) | value;
    this.count += length;
    while (this.count >= 8) {
      this.count -= 8;
      if (this.length === this.bytes.length) this.bytes = Buffer.concat([this.bytes, Buffer.alloc(this.length)]);
      this.bytes[this.length++] = this.waiting >>> this.count;
      this.waiting &= (1 << this.count) - 1;
    }
  }

  /** A number from 0, short when it is small. */
  whole(value: number): void {
    const length = 31 - Math.clz32(value + 1);
    this.put(0, length);
    this.put(value + 1, length + 1);
  }

  signed(value: number): void {
    this.whole(value > 0 ? 2 * value - 1 : -2 * value);
  }

  /** All of it, closed by a 1 and filled with zeros. */
  end(): Buffer {
    this.put(1, 1);
    if (this.count) this.put(0, 8 - this.count);
    return this.bytes.subarray(0, this.length);
  }
}
