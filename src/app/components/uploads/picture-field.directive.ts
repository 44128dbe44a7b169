import { Directive } from '@angular/core';

/**
 * A field that takes pictures: `<input #field appPictureField hidden (change)="take(field)" />`. It names what the server
 * accepts, and iPhones then convert their own photos.
 */
@Directive({
  selector: 'input[appPictureField]',
  host: { type: 'file', accept: 'image/jpeg,image/png,image/webp,image/gif' },
})
export class PictureFieldDirective {}
