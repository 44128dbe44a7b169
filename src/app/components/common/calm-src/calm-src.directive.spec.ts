/*
 * Drives a Flight by hand, with a mocked clock and made-up scroll positions, and watches the src
 * of an img that carries the directive. The row is created in mid-flight, so its picture has to
 * wait until the flight is over and must then outlast the next one.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Flight } from '../../../utils/thrown';
import { CalmSrcDirective } from './calm-src.directive';

@Component({ imports: [CalmSrcDirective], template: '<img alt="" calmSrc="/face.png" />' })
class RowComponent {}

it('asks for a picture once its list has calmed down, and keeps it in the next flight', async () => {
  const clock = vi.spyOn(performance, 'now');
  const flight = new Flight();
  const scroll = (frame: number, top: number) => {
    // Frames are 16 ms apart: frame 2 is at 1032 and, with 66 points a frame, at 132.
    clock.mockReturnValue(1000 + frame * 16);
    return flight.isGoingOn(top);
  };
  expect([0, 1, 2].map((frame) => scroll(frame, frame * 66))).toEqual([false, true, true]);
  const row = TestBed.createComponent(RowComponent);
  const address = async () => {
    await row.whenStable();
    return (row.nativeElement as HTMLElement).querySelector('img')?.getAttribute('src');
  };
  expect(await address()).toBeNull();
  // A frame without a step is no rest yet.
  expect(scroll(3, 132)).toBe(true);
  // Seven frames, or 112 ms, at the same position end the flight.
  expect(scroll(10, 132)).toBe(false);
  expect(await address()).toBe('/face.png');
  expect(scroll(11, 300)).toBe(true);
  expect(await address()).toBe('/face.png');
  // The directive reads a state outside this flight, which mustn't stay thrown after the test.
  flight.end();
});
