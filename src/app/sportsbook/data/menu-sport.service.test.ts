/*
 * Checks that a name set in the menu is used as sent, while a handle without a match falls back to
 * `getSportNameBySportHandle`.
 */
import { TestBed } from '@angular/core/testing';
import { MenuSportService } from './menu-sport.service';

it('returns the name of a sport from the menu, or the default name if the menu lacks the sport', () => {
  const menu = TestBed.inject(MenuSportService);
  menu.setSports([{ Name: 'Boxeo', SportHandle: 'boxeo', NodeId: '1' }]);
  expect(['boxeo', 'soccer'].map((handle) => menu.nameOf(handle))).toEqual(['Boxeo', 'Fútbol']);
});
