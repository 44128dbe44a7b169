/*
 * Takes the asker's rating of a paid answer, and lists the ratings of an answerer. A first rating
 * is inserted, an equal one passes without a trace, and a different one replaces the old if it
 * isn't final and the change is meant.
 */
import type { answerRate } from '../../contract/qa/answer_rate.ts';
import type { HandlersOf } from '../base/call.ts';
import { alreadyDone, Refusal } from '../base/refusal.ts';
import { isFinal, type RatingRow, ratingsOf } from './ratings.ts';

export const answerRateHandlers: HandlersOf<typeof answerRate> = {
  'qa/answer_rate/add': ({ answer_id, is_satisfied, score, comment, is_change }, call) => {
    const { db, now } = call;
    // Somebody else's question, an unpaid one and a deleted answer all end in the same refusal.
    const isAsker = db.get(
      `SELECT 1 FROM answers a JOIN questions q ON q.id = question_id
       WHERE a.id = ? AND q.uid = ? AND question_type = '1' AND a.deleted_at IS NULL`,
      answer_id,
      call.user(),
    );
    if (!isAsker)
      throw new Refusal(['只有提问的人可以评价', '只有提問的人可以評價', 'Only the person who asked can rate this']);
    if (score < 1 || score > 5) throw new Refusal(['请先打分', '請先評分', 'Choose one to five stars']);
    // Brought into the stored form before comparing, so a blank at the end of the comment makes no
    // change.
    const rating = { is_satisfied: is_satisfied === '1' ? '1' : '0', score, comment: comment.trim() };
    const known = db.get<RatingRow>('SELECT * FROM answer_ratings WHERE answer_id = ?', answer_id);
    if (!known) db.insert('answer_ratings', { answer_id, ...rating, rated_at: now });
    // The same once more is no change: the first answer may have got lost.
    else if (known.is_satisfied !== rating.is_satisfied || known.score !== score || known.comment !== rating.comment) {
      // Comes before the question about is_change, so that nobody is offered a change that would
      // then be refused.
      if (isFinal(known, now))
        throw new Refusal(['评价已不能修改', '評價已不能修改', "This rating can't be changed anymore"]);
      // It can be changed once: nobody does so without knowing.
      if (is_change === '0')
        throw alreadyDone([
          '你已经评价过，还可以修改一次',
          '你已經評價過，還可以修改一次',
          "You've rated this answer already, and can change that once",
        ]);
      const { is_satisfied: satisfied } = rating;
      // rated_at keeps the time of the first rating; is_changed records that the change has been
      // used.
      db.run(
        `UPDATE answer_ratings SET is_satisfied = ?, score = ?, comment = ?, is_changed = 1 WHERE answer_id = ?`,
        satisfied,
        score,
        rating.comment,
        answer_id,
      );
    }
    return null;
  },

  'qa/answer_rate/get': ({ answer_uid }, call) => ratingsOf(call, answer_uid),
};
