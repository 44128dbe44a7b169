import type { CommonService } from '../../service/common.service';

/** For texts that somebody taps a picture in: shows it large, with the others beside it. */
export const openPictures =
  (common: CommonService) =>
  ({ pictures, index }: { pictures: readonly string[]; index: number }): void => {
    const imgUrl = encodeURIComponent(JSON.stringify(pictures));
    const query = { aid: '', activeNo: index, imageLength: pictures.length, imgUrl, groupId: '' };
    common.gotoDetail('preview-detail', query, { needlogin: false, fullscreen: true });
  };
