/*
 * Renders the directive behind an existing child and checks that one face code becomes a picture
 * while markup, escaped or raw, stays text.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FaceTextDirective } from './face-text.directive';

@Component({ imports: [FaceTextDirective], template: '<p [faceText]="text"><b>@何知夏</b></p>' })
class HostComponent {
  text = `涨了[12] &lt;b&gt; <img src=x onerror="alert(1)"> [1' onerror='alert(1)]`;
}

it('shows faces and keeps everything else a text', async () => {
  const fixture = TestBed.createComponent(HostComponent);
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  expect([...element.querySelectorAll('img')].map((image) => image.src)).toEqual([
    expect.stringMatching(/\/face\/12\.gif$/),
  ]);
  // The name leads because the directive appends; `&lt;b&gt;` reads `<b>` after being parsed once.
  expect(element.textContent).toBe(`@何知夏涨了 <b> <img src=x onerror="alert(1)"> [1' onerror='alert(1)]`);
});
