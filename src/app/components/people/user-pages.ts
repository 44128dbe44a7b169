import { inject, Injectable } from '@angular/core';
import type { Person } from '../../../../contract/members/person';
import { CommonService, type QueryParams } from '../../service/common.service';

/** Whoever can be opened. Only records of people and posts say whether it is an institution. */
export type OpenedUser = Pick<Person, 'uid'> & Partial<Person>;

const institutionGids = ['30', '31'];

/** The pages about a user that names, faces and badges lead to. */
@Injectable({ providedIn: 'root' })
export class UserPages {
  private readonly common = inject(CommonService);
  private tapped?: OpenedUser;

  /** The home of a user, or that of the institution that the account speaks for. */
  gotoUserHome(user: OpenedUser): void {
    const { uid, gid = '', institution } = user;
    if (!uid) return;
    this.tapped = user;
    if (institution?.id && institutionGids.includes(gid)) {
      this.open('tabs/ucenter/institution-home', { iid: institution.id, uid });
    } else {
      this.open(`tabs/ucenter/user-home/${uid}`);
    }
  }

  /** Where somebody speaks, the accounts of institutions lead to a person, too. */
  gotoPerson(user: OpenedUser): void {
    this.gotoUserHome({ ...user, institution: null });
  }

  /** What the page that was tapped knew of this user: his home begins with it, before it has asked for anything. */
  known(uid: string): OpenedUser {
    return this.tapped?.uid === uid ? this.tapped : { uid };
  }

  gotoUserlevel(uid: string): void {
    this.open('/userlevel', { other_uid: uid });
  }

  gotoAchievement(uid: string): void {
    this.open('achievement', { other_uid: uid });
  }

  /** What a qualification means. */
  gotoCmsDetailByCode(code: string): void {
    const name = this.common.getLangByPath('common.pageTitle.qualificationIntro');
    this.common.gotoDetail(`tabs/cms/detail-by-code/${code}`, null, { name });
  }

  private open(path: string, query: QueryParams | null = null): void {
    this.common.gotoDetail(path, query, { needlogin: false, fullscreen: true });
  }
}
