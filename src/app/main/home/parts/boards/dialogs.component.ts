/*
 * Lists the app's toasts, alerts and dialogs as named samples, each with a function that opens it.
 * Simple ones call `CommonService` directly with fixed texts. The last four go through private
 * methods, because they first import a page or build a record. Nothing opens until a sample's
 * function is called.
 */
import { Component, inject } from '@angular/core';
import { IconDirective } from '../../../../components/common/icon/icon.directive';
import type { DialogAnswer } from '../../../../service/common-dialogs';
import { CommonService } from '../../../../service/common.service';
import { face, scene } from '../pictures';

/**
 * Choices for the selection sample, which names '+86' as its second argument; that value has to
 * match one of these entries.
 */
const areas = [
  { value: '+86', label: '+86 中国大陆' },
  { value: '+852', label: '+852 中国香港' },
];

/** What floats over a page. */
@Component({
  selector: 'app-dialogs-board',
  imports: [IconDirective],
  templateUrl: './dialogs.component.html',
})
export class DialogsBoardComponent {
  protected readonly face = face;
  protected readonly scene = scene;

  private readonly common = inject(CommonService);
  /**
   * Arrow functions keep `this` bound to the board, so the template can call `open` straight from
   * an entry. The password and choice samples pass callbacks that do nothing, as the answer has no
   * use here.
   */
  protected readonly samples = [
    { name: '成功', open: () => this.common.openSuccessToast('关注成功') },
    { name: '提醒', open: () => this.common.openWarningToast('说话时间太短') },
    { name: '失败', open: () => this.common.openErrToast('网络开小差了，请稍后再试') },
    { name: '奖励', open: () => this.common.openSuccessToastWithHeader('连续签到 7 天', '积分 +20，补签卡 +1') },
    { name: '通知', open: () => this.common.openAlert('圈主已经同意你的申请') },
    { name: '确认', open: () => this.common.openConfirm('取消关注“何知夏”？') },
    { name: '删除', open: () => this.common.openDeleteConfirm('删除这篇帖子？', '评论和投票会一起删除，无法恢复。') },
    { name: '密码', open: () => this.common.openAlertPassword('请输入登录密码完成支付', () => undefined) },
    { name: '选择', open: () => this.common.openChoice(areas, '+86', () => undefined) },
    { name: '昵称', open: () => this.common.checkNickname('0') },
    { name: '用户', open: () => this.openUser() },
    { name: '公告', open: () => this.openAnnouncement() },
    { name: '支付密码', open: () => this.openPassword() },
    { name: '圈子成员', open: () => this.openMembers() },
  ];

  private openAnnouncement(): void {
    const content = '<p>春节期间不开市，提现顺延到节后第一天处理。</p>';
    // The page time is in whole seconds, hence the division of the milliseconds by 1000.
    const data = { title: '春节休市安排', page_time: Math.floor(Date.now() / 1000), content };
    // The record travels as one string: JSON first, then percent-encoding, as the content holds
    // markup and quotes. A reader has to undo this in reverse, decoding before parsing.
    this.common.gotoDetail('tabs/cms/announcement', { data: encodeURIComponent(JSON.stringify(data)) });
  }

  private async openUser(): Promise<void> {
    const { TeacherInfoPage } = await import('../../../../modal/teacher-info/teacher-info.page');
    // Named `cssClass` so that the shorthand in the options below picks it up.
    const cssClass = 'modal-user-info no-safe-area-top';
    await this.common.openModal({ component: TeacherInfoPage, componentProps: { data: '1003' }, cssClass });
  }

  private async openPassword(): Promise<void> {
    const { QaPayPasswordPage } = await import('../../../../modal/qa-pay-password/qa-pay-password.page');
    await this.common.openModal({ component: QaPayPasswordPage, cssClass: 'modal-notice' });
  }

  private async openMembers(): Promise<void> {
    const { GroupAtModalPage } = await import('../../../../modal/group-at-modal/group-at-modal.page');
    const cssClass = 'modal-80 no-safe-area-top';
    await this.common.openModal(
      { component: GroupAtModalPage, componentProps: { groupId: '1' }, cssClass },
      ({ data }: DialogAnswer<{ nickname: string }>) => data && this.common.openSuccessToast(`@${data.nickname}`),
    );
  }
}
