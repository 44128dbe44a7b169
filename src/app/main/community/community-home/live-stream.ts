import type { LiveCourseCard } from '../../../../../contract/common/general';

export type LiveEntry = LiveCourseCard & { liveItem: true };

/** A page that was left open over a night still has the courses of the evening. */
const isOver = ({ etime }: LiveEntry) => Number(etime) * 1000 < Date.now();
const upTo = (count: number) => Math.floor(Math.random() * count);

/** Live courses and cards that stand between the posts, at places that every refresh draws anew. */
export class LiveStream {
  streamList: readonly LiveEntry[] = [];
  recommendRandom = 1;
  tradingcentralRandom = 0;
  private liveRandom = 1;

  constructor() {
    this.drawPlaces();
  }

  drawPlaces(): void {
    this.recommendRandom = 1 + upTo(10);
    this.tradingcentralRandom = upTo(14);
    this.liveRandom = 1 + upTo(14);
  }

  /** One course a page while there are any; the second and the third page have none. */
  insert<Entry>(posts: readonly Entry[], page: number): (Entry | LiveEntry)[] {
    const [course, ...later] = this.streamList.filter((live) => !isOver(live));
    if (!course || page === 2 || page === 3) return [...posts];
    this.streamList = later;
    return posts.toSpliced(this.liveRandom, 0, course as never);
  }
}
