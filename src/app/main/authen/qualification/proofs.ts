import { PictureList } from '../../../components/uploads/picture-list';

const inSmall = '?x-oss-process=image/resize,limit_0,m_fill,w_300,h_300/quality,q_100';
const entryOf = (url: string) => ({ key: url, url, data: url + inSmall, type: 'success' as const });

function pictures(): PictureList {
  const largest = { megabytes: 5, says: 'authen.label.ImageSizeCannotExceed5M' };
  return new PictureList({ most: 5, refusal: 'authen.label.maximumUpload', largest });
}

/** The pictures that prove a qualification, in their groups. Made in a field. */
export class Proofs {
  readonly groups = [
    { title: 'authen.qualification.proofs', pictures: pictures(), fieldId: 'uploadHyperlinksRef' },
    { title: 'authen.qualification.trades', pictures: pictures(), fieldId: 'uploadTradeLogRef' },
    { title: 'authen.qualification.others', pictures: pictures(), fieldId: 'uploadOtherRef' },
  ] as const;

  /** Of each group, in order. */
  addresses(): string[][] {
    return this.groups.map((group) => [...group.pictures.addresses()]);
  }

  restore(addresses: readonly (readonly string[])[]): void {
    this.groups.forEach((group, index) => group.pictures.restore((addresses[index] ?? []).map(entryOf)));
  }

  /** All that was chosen, also what is still on its way. */
  chosen(): unknown[][] {
    return this.groups.map((group) => group.pictures.entries().map(({ key }) => key));
  }

  /** Waits for those on their way, and tells whether all have arrived. */
  async areThere(): Promise<boolean> {
    await Promise.all(this.groups.map((group) => group.pictures.whenUploaded()));
    return this.groups.every((group) => group.pictures.entries().every(({ type }) => type !== 'error'));
  }
}
