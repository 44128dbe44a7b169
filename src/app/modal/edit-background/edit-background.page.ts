import { Component, inject, signal } from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { ProfileSaving } from '../../components/fields/profile-saving';
import { PictureFieldDirective } from '../../components/uploads/picture-field.directive';
import { MzqheadPipe } from '../../pipes/mzqhead.pipe';
import { HttpService } from '../../service/http.service';
import { stored } from '../../utils/stored';

/** The picture behind the head of the user's home. Closes with its address. */
@Component({
  selector: 'app-edit-background',
  imports: [IconDirective, IonHeader, MzqheadPipe, PageBarComponent, PictureFieldDirective, TranslatePipe],
  templateUrl: './edit-background.page.html',
  styleUrl: './edit-background.page.css',
})
export class EditBackgroundPage {
  private readonly http = inject(HttpService);
  protected readonly userinfo = stored('userinfo');
  protected readonly saving = new ProfileSaving();
  /** How much of the picture has arrived, in percent, while it is on its way. */
  protected readonly share = signal<number | undefined>(undefined);

  protected async take(field: HTMLInputElement): Promise<void> {
    const picture = field.files?.[0];
    // Or the same picture could not be chosen again.
    field.value = '';
    if (!picture) return;
    this.share.set(0);
    const { errcode, data } = await this.http.fileupload(picture, (share) => this.share.set(share));
    const address = Number(errcode) === 0 && data ? data.domain + data.url : '';
    if (address) await this.saving.save({ bg_image: address }, address);
    this.share.set(undefined);
  }
}
