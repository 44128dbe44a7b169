import type { Route } from '../contract/index.ts';
import type { Handler } from './call.ts';
import { cmsArticleHandlers } from './cms/article.ts';
import { generalHandlers } from './common/general.ts';
import { messageHandlers } from './common/message.ts';
import { faceVerifyHandlers } from './common/upload.ts';
import { banHandlers } from './members/ban.ts';
import { loginHandlers } from './members/login.ts';
import { signInHandlers } from './members/sign_in.ts';
import { userinfoHandlers } from './members/userinfo.ts';

/** Who answers what. A route of the contract without a handler does not compile. */
export const handlers: { [R in Route]: Handler<R> } = {
  ...cmsArticleHandlers,
  ...generalHandlers,
  ...messageHandlers,
  ...faceVerifyHandlers,
  ...banHandlers,
  ...loginHandlers,
  ...signInHandlers,
  ...userinfoHandlers,
};
