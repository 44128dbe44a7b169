import type { z } from 'zod';
import { cmsArticle } from './cms/article.ts';
import { general } from './common/general.ts';
import { message } from './common/message.ts';
import { faceVerify } from './common/upload.ts';
import { ban } from './members/ban.ts';
import { login } from './members/login.ts';
import { signIn } from './members/sign_in.ts';
import { userinfo } from './members/userinfo.ts';

/** Every operation that client and server agree on, by route. */
export const contract = {
  ...cmsArticle,
  ...general,
  ...message,
  ...faceVerify,
  ...ban,
  ...login,
  ...signIn,
  ...userinfo,
};

export type Contract = typeof contract;
export type Route = keyof Contract;
export type BodyOf<R extends Route> = z.input<Contract[R]['body']>;
export type DataOf<R extends Route> = NonNullable<Contract[R]['data']>;
