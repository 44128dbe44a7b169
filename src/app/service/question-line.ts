import { Observable, type Subscriber } from 'rxjs';

/** Milliseconds. What a browser calls no network may still lead to a server on the same machine, which answers at once. */
const patience = () => (navigator.onLine ? 15_000 : 3000);

interface Question<Asked, Answer> {
  asked: Asked;
  /** Gone once nobody waits for the answer any more. */
  asker?: Subscriber<Answer> | undefined;
  /** The server has it. */
  isSaid: boolean;
  timer: ReturnType<typeof setTimeout>;
}

/**
 * Questions of one name on a socket that answers in their order and says no more about it. One is under way at a time, so
 * each answer finds who has asked. Nothing is said while the line is down, and what was said and not answered is asked
 * again on the next connection.
 */
export class QuestionLine<Asked, Answer> {
  private questions: Question<Asked, Answer>[] = [];
  private isConnected = false;
  /** Answers that are still to come and that nobody has waited for long enough. */
  private late = 0;

  constructor(private readonly say: (asked: Asked) => void) {}

  /** Fails when there is no answer after fifteen seconds, and soon without a network. */
  ask(asked: Asked): Observable<Answer> {
    return new Observable<Answer>((asker) => {
      const timer = setTimeout(() => this.giveUp(question), patience());
      const question: Question<Asked, Answer> = { asked, asker, isSaid: false, timer };
      this.questions.push(question);
      this.goOn();
      return () => {
        question.asker = undefined;
        if (!question.isSaid) this.remove(question);
      };
    });
  }

  answer(answer: Answer): void {
    if (this.late) {
      this.late--;
      return;
    }
    const [question] = this.questions;
    if (!question?.isSaid) return;
    const { asker } = question;
    this.remove(question);
    asker?.next(answer);
    asker?.complete();
    this.goOn();
  }

  connect(): void {
    this.disconnect();
    this.isConnected = true;
    this.goOn();
  }

  disconnect(): void {
    this.isConnected = false;
    this.late = 0;
    for (const question of [...this.questions]) {
      question.isSaid = false;
      if (!question.asker) this.remove(question);
    }
  }

  private goOn(): void {
    const [question] = this.questions;
    if (!this.isConnected || !question || question.isSaid) return;
    question.isSaid = true;
    this.say(question.asked);
  }

  private giveUp(question: Question<Asked, Answer>): void {
    if (question.isSaid) this.late++;
    const { asker } = question;
    this.remove(question);
    asker?.error(new Error('no answer'));
    this.goOn();
  }

  private remove(question: Question<Asked, Answer>): void {
    clearTimeout(question.timer);
    this.questions = this.questions.filter((one) => one !== question);
  }
}
