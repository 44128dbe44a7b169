import {
  HttpErrorResponse,
  type HttpEvent,
  type HttpHandler,
  type HttpInterceptor,
  type HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { inject, Injectable, Injector } from '@angular/core';
import { config, type Observable, tap, throwError, timeout } from 'rxjs';
import type { ApiResponse } from '../../../contract/define';
import { tellServerIsBack } from '../utils/coming-back';
import { alreadyDone, expiredLogin, missingCard, tooFewCoins } from '../utils/error-codes';
import { isAskedQuietly } from '../utils/quietly';
import { storage } from '../utils/storage';
import { CommonService } from './common.service';
import { loadHostList } from './host-list';

const answerWithin = 15_000;
/**
 * What carries a photo takes its time on a weak line. Its progress says little of that: it ends when the phone's system has
 * taken the bytes, long before they have left.
 */
const heavyAnswerWithin = 120_000;
/** Characters of a body, such as those of a picture that was drawn here. */
const heavy = 50_000;
const networkError = '网络不好，请检查网络后重试';

/** Routes whose expired login opens no login dialog. */
const whitelist = [
  { name: '未读消息', url: '?route=common/message/count_unread' },
  { name: '我的圈子', url: '?route=community/group/get' },
  { name: '勋章详情', url: '?route=achievement/user_prize/get' },
];
/** Routes whose "01" is for the caller alone. */
const noMessageList01 = ['?route=members/login/login_institution', '?route=community/draft/add_article_draft'];
/** Routes that show their own failures. */
const ownMessages = ['?route=members/sign_in/complement_sign', '?route=community/article/get_article'];
/** Routes whose callers show by themselves that there was no answer: a clock stands beside a message that waits. */
const showingLoss = ['?route=wchat/wmsg/send_msg'];
/** Routes whose callers tell of too few coins, with the way to more. */
const offeringTopUp = ['?route=live/gift/send', '?route=live/buy_course/add'];

/** Most callers have nothing to add to a failure: the interceptor has told the user. */
config.onUnhandledError = (failure) => {
  if (!(failure instanceof HttpErrorResponse)) throw failure;
};

/** Time limit and error handling of every request; answers and failures still reach the caller. */
@Injectable()
export class ApiInterceptor implements HttpInterceptor {
  /** The dialogs use the API themselves, so they are asked for only when something is to be shown. */
  private readonly injector = inject(Injector);
  private askingAgain?: ReturnType<typeof setTimeout>;

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const [token, isQuiet] = [storage.read('token'), isAskedQuietly()];
    return next.handle(request.clone()).pipe(
      timeout({
        each: isHeavy(request) ? heavyAnswerWithin : answerWithin,
        with: () => throwError(() => noAnswer(request.urlWithParams)),
      }),
      tap({
        next: (event) => {
          if (event instanceof HttpResponse && event.body) {
            this.onAnswer(request.urlWithParams, event.body as ApiResponse, token, isQuiet);
          }
        },
        error: (failure: Error) => this.onFailure(request.urlWithParams, failure, isQuiet),
      }),
    );
  }

  private onAnswer(url: string, { errcode, msg }: ApiResponse, token: string, isQuiet: boolean): void {
    const isDocument = url.includes('.json');
    if (errcode === expiredLogin) {
      this.onExpiredLogin(url, token);
    } else if (isQuiet) {
      return;
    } else if (errcode === '01') {
      if (!isOneOf(noMessageList01, url)) this.common.openErrToast(msg);
    } else if (errcode === alreadyDone) {
      // Whoever taps on without having read it pays once more.
      this.common.openAlertNoHeader(msg);
    } else if (!isDocument && errcode !== '0' && errcode !== missingCard) {
      if (!isOneOf(errcode === tooFewCoins ? offeringTopUp : ownMessages, url)) this.common.openErrToast(msg);
    } else if (errcode === '00000.6') {
      this.common.openErrToast(networkError);
    }
  }

  /**
   * An answer to a request of an earlier session says nothing about the present one. Of several answers at once each is
   * heard, since the first may be one of those that open no dialog.
   */
  private onExpiredLogin(url: string, token: string): void {
    const present = storage.read('token');
    if (present && present !== token) return;
    const uid = storage.read('userinfo')?.uid;
    if (uid) storage.write('expired_uid', uid);
    storage.forget('session');
    const isQuiet = isOneOf(
      whitelist.map((entry) => entry.url),
      url,
    );
    if (!isQuiet) this.common.openLoginPage();
    if (!token) return;
    // What a guest may have is there for him now, also when he closes the login.
    clearTimeout(this.askingAgain);
    this.askingAgain = setTimeout(tellServerIsBack);
  }

  private onFailure(url: string, failure: Error, isQuiet: boolean): void {
    void loadHostList();
    if (isQuiet || isOneOf(showingLoss, url)) return;
    const key = 'community.text.net_error';
    this.common.getLang(key).subscribe((text) => {
      const isOfNetwork = failure.message.includes('Http failure');
      this.common.openErrToast(isOfNetwork ? (text && text !== key ? text : networkError) : failure.message);
    });
  }

  private get common(): CommonService {
    return this.injector.get(CommonService);
  }
}

/** The whole route, up to the next member: "group/get" is not "group/get_member". */
function isOneOf(addresses: string[], url: string): boolean {
  const route = /\?route=[^&]*/.exec(url)?.[0];
  return route !== undefined && addresses.includes(route);
}

function isHeavy(request: HttpRequest<unknown>): boolean {
  const body = request.serializeBody();
  return body instanceof FormData || (typeof body === 'string' && body.length > heavy);
}

const noAnswer = (url: string) => new HttpErrorResponse({ url, status: 408, statusText: 'no answer' });
