import type { Course, CourseChapter, CourseScores } from '../../../../contract/edu/course';
import type { UserInfo } from '../../../../contract/members/userinfo';
import { twoDigits } from '../../utils/dates';

type Fee = Pick<Course, 'price' | 'is_pay'>;

/** For its label: a course without a price is free, one that costs "0.00" shows what it costs. */
export const isFree = ({ price }: { price?: string | number }): boolean => !price || price === '0';

export const isVideoCourse = ({ content_type }: { content_type: string }): boolean => content_type === '1';

export const isFeeBasedCourse = ({ price, is_pay }: Fee): boolean => is_pay === '1' || parseInt(price, 10) > 0;

/** Whether this reader has paid for it. Who teaches it may study it as well. */
export const isPaid = (course: Fee & Pick<Course, 'is_buy' | 'uid'>, reader?: Pick<UserInfo, 'uid'> | null): boolean =>
  isFeeBasedCourse(course) && course.is_buy === '1' && course.uid !== reader?.uid;

/** Whether this reader may open a chapter, or without one the course as a whole. */
export function canReadCourse(
  course: Fee & Pick<Course, 'is_buy'>,
  chapter?: Pick<CourseChapter, 'is_preview' | 'create_user'>,
  reader?: Pick<UserInfo, 'username'> | null,
): boolean {
  const isAuthor = !!reader?.username && reader.username === chapter?.create_user;
  return isAuthor || !isFeeBasedCourse(course) || course.is_buy === '1' || chapter?.is_preview === '1';
}

/** The mean of the three scores with one decimal; "0" while one of them is missing. */
export function calRate({ rate_of_content, rate_of_teacher, rate_of_logic }: CourseScores): string {
  const scores = [rate_of_content, rate_of_teacher, rate_of_logic];
  if (!scores.every(Boolean)) return '0';
  const sum = scores.reduce((total, score) => total + parseFloat(score), 0);
  // A tie that decimals miss by a hair still goes up.
  return (Math.round((sum * 10) / 3 + 1e-9) / 10).toFixed(1);
}

/** "01:15" for 75 seconds, "100:05" for more than an hour. */
export function formatVideoTime(seconds: number | string | undefined): string {
  const length = Math.floor(Number(seconds)) || 0;
  return [Math.floor(length / 60), length % 60].map(twoDigits).join(':');
}
