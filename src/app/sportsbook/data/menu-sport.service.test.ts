import { TestBed } from '@angular/core/testing';
import { MenuSportService } from './menu-sport.service';

it('names a sport as the menu does, and in other words where the menu lacks it', () => {
  const menu = TestBed.inject(MenuSportService);
  menu.setSports([{ Name: 'Boxeo', SportHandle: 'boxeo', NodeId: '1' }]);
  expect(['boxeo', 'soccer'].map((handle) => menu.nameOf(handle))).toEqual(['Boxeo', 'Fútbol']);
});
