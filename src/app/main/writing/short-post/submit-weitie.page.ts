import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { EmojiPickerComponent } from '../../../components/common/emoji-picker/emoji-picker.component';
import { PanelDirective } from '../../../components/common/panel/panel.directive';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { AttachedChipsComponent } from '../../../components/editor/attached-chips.component';
import { TypedFieldComponent } from '../../../components/editor/typed-field.component';
import { PictureTilesComponent } from '../../../components/uploads/picture-tiles.component';
import { CommonService } from '../../../service/common.service';
import type { Emoticon } from '../../../utils/records';
import { EditorTools } from './editor-tools';
import { shortPostKinds } from './kinds';
import { PhoneKeeper } from './phone-keeper';
import { provideShortPost } from './provide-short-post';
import { ShortPost } from './short-post';
import { ShortPostHeadComponent } from './short-post-head.component';

/** The plain editor of short posts: 300 characters, three pictures, and a draft that waits on the phone. */
@Component({
  selector: 'app-submit-weitie',
  imports: [
    PanelDirective,
    AttachedChipsComponent,
    EmojiPickerComponent,
    IconDirective,
    IonContent,
    PictureTilesComponent,
    ShortPostHeadComponent,
    TranslatePipe,
    TypedFieldComponent,
  ],
  providers: [provideShortPost(shortPostKinds.onPhone)],
  templateUrl: './submit-weitie.page.html',
  styleUrl: './submit-weitie.page.css',
})
export class SubmitWeitiePage {
  private readonly common = inject(CommonService);
  protected readonly keeper = inject(PhoneKeeper);
  protected readonly post = inject(ShortPost);
  protected readonly tools = inject(EditorTools);
  protected readonly longest = 300;
  protected readonly showEmoticon = signal(false);

  protected clickEmoticon({ name }: Emoticon): void {
    this.post.typed.insert(`[${name}]`);
  }

  protected onClickRules(): void {
    this.common.gotoDetail('tabs/cms/detail-by-code/GROUP_USER_RULES', null, { needlogin: false });
  }
}
