import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { ChoiceRowComponent } from '../../../../components/common/choice-row/choice-row.component';
import { IconDirective } from '../../../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../../../components/common/page-bar/page-bar.component';
import { NameFieldsComponent } from '../../../../components/groups/manage/name-fields.component';
import { QuestionFieldsComponent } from '../../../../components/groups/manage/question-fields.component';
import { PictureFieldDirective } from '../../../../components/uploads/picture-field.directive';
import { HttpService } from '../../../../service/http.service';
import { KeptForm } from '../../../../service/kept-form';
import { Leaving } from '../../../../service/leaving';
import { ConsentComponent } from './consent.component';
import { NewCircle } from './new-circle';
import { PledgeBarComponent } from './pledge-bar.component';
import { Topics } from './topics';

const longest = 200;

/** A free circle on one page. */
@Component({
  selector: 'app-group-create-form',
  imports: [
    ChoiceRowComponent,
    ConsentComponent,
    IconDirective,
    IonContent,
    IonFooter,
    IonHeader,
    NameFieldsComponent,
    PageBarComponent,
    PictureFieldDirective,
    PledgeBarComponent,
    QuestionFieldsComponent,
    TranslatePipe,
  ],
  templateUrl: './group-create-form.page.html',
  styleUrl: './group-create-form.page.css',
})
export class GroupCreateFormPage {
  private readonly http = inject(HttpService);
  private readonly leaving = new Leaving();
  private readonly topics = new Topics();
  protected readonly circle = new NewCircle();
  private readonly form = new KeptForm();

  protected readonly name = signal('');
  protected readonly description = signal('');
  protected readonly topic_type = signal('');
  protected readonly cover = signal('');
  protected readonly questions = signal<readonly string[]>(['', '', '']);
  protected readonly toggleChecked = signal(false);
  protected readonly ruleRadio = signal(false);
  protected readonly isUploading = signal(false);
  protected readonly buttonDisabled = computed(() => {
    const texts = [this.name(), this.description(), this.topic_type(), this.cover(), ...this.questions()];
    return !texts.every(Boolean) || this.description().length > longest || !this.ruleRadio();
  });

  constructor() {
    const { name, description, topic_type, cover, questions, toggleChecked } = this;
    this.form.follow('new circle', [name, description, topic_type, cover, questions, toggleChecked]);
  }

  protected chooseTopic(): void {
    void this.topics.choose(this.topic_type(), (topic) => this.topic_type.set(topic));
  }

  protected async upload(field: HTMLInputElement): Promise<void> {
    const picture = field.files?.[0];
    // Or the same picture could not be chosen again.
    field.value = '';
    if (!picture || this.isUploading()) return;
    this.isUploading.set(true);
    const { errcode, data } = await this.http.fileupload(picture);
    this.isUploading.set(false);
    if (errcode === '0' && data) this.cover.set(data.domain + data.url);
  }

  protected async submit(): Promise<void> {
    const circle = {
      name: this.name(),
      description: this.description(),
      topic_type: this.topic_type(),
      cover: this.cover(),
      privacy_type: this.toggleChecked() ? 'private' : 'public',
      group_size: '',
      questions: [...this.questions()],
    } as const;
    if (!(await this.circle.send(circle, this.form.work))) return;
    this.form.end();
    this.leaving.goBack();
  }
}
