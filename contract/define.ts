import { z } from 'zod';

/** One operation of the API: the schema of its body and, as types only, its answer's data and what stands beside them. */
export interface Operation<Body extends z.ZodType = z.ZodType, Data = unknown, Extras = unknown> {
  body: Body;
  readonly data?: Data;
  readonly extras?: Extras;
}

/** `operation<Answer>()({ member: text })`: the answer is named, the body is inferred from its members. */
export const operation =
  <Data, Extras = undefined>() =>
  <Members extends z.ZodRawShape>(members: Members): Operation<z.ZodObject<Members>, Data, Extras> => ({
    body: z.object(members),
  });

/** Callers send ids, flags and pages now as a text, now as a number: both mean the same. */
export const textUpTo = (most: number) =>
  z.union([z.string(), z.number()]).transform(String).pipe(z.string().max(most));
/** Nobody can store more than that: whatever is longer says how long, as `textUpTo(500_000)`. */
export const text = textUpTo(5000);
/** Several of them, such as answers. */
export const texts = z.array(z.string().max(5000)).max(50);
export const optionalText = text.default('');
/** A word of the client's own, such as that for a kind of thing. */
export const word = textUpTo(40);
export const whole = text.transform(Number).pipe(z.number().int());
/** Of a row, as text or number on the wire: " 380" and "380.0" are the same one. */
export const id = whole.pipe(z.number().min(0));
/** 0 is none. */
export const optionalId = id.default(0);
export const page = whole.pipe(z.number().min(1)).default(1);
export const pageSize = whole.pipe(z.number().min(1).max(200)).default(20);

/** The last 7, 15 or 30 days. */
export const timeType = whole.pipe(z.literal([1, 2, 3]));

/** What somebody types into a search box. Nothing is found by more than that. */
export const keyword = optionalText.transform((typed) => typed.slice(0, 100));

/**
 * Goes along with whatever creates something. The phone makes a new one for each text and keeps it until there is an
 * answer: the server creates one thing for it, however often it arrives.
 */
export const requestId = z.string().max(100).default('');

export interface ApiResponse<Data = unknown, Extras = unknown> {
  errcode: string;
  msg: string;
  data: Data | null;
  /** Rows of a paged list in all. */
  count?: string | number;
  /** What some answers say beside their data. */
  extras?: Extras;
}

/** Flags travel as texts. */
export type Flag = '0' | '1';
