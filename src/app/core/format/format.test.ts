import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { GlobalVars } from '../global-vars';
import { LicenseType } from '../licence';
import { ExtractDatePipe, ExtractHourPipe, ExtractHourServerPipe } from './date-pipes';
import type { DateForm } from './dates';
import { ParseMoney, ParseStakeMoney } from './parse-money';

const { Nacional, Madrid, Mexico, Colombia, Panama } = LicenseType;

describe('money', () => {
  it.each<[LicenseType, unknown, 'any' | 'full' | undefined, string]>([
    [Nacional, 0, undefined, 'N/A'],
    [Nacional, -3, undefined, 'N/A'],
    [Nacional, 20, undefined, '20€'],
    [Madrid, '12,5', undefined, '12,50€'],
    [Nacional, undefined, 'any', ''],
    [Nacional, 'abc', 'any', ''],
    [Nacional, 0, 'any', '0€'],
    [Nacional, 12.345, 'any', '12,34€'],
    [Nacional, 1.15, 'any', '1,15€'],
    [Nacional, 1234.5, 'any', '1234,50€'],
    [Mexico, 12.5, 'any', '$12.50'],
    [Mexico, 20, 'any', '$20'],
    [Panama, 12.5, 'any', '12,50$'],
    [Colombia, 1234567.89, 'any', '$1.234.567'],
    [Colombia, 999, 'any', '$999'],
    [Colombia, -1234, 'any', '$-1.234'],
    [Colombia, -123, 'any', '$-123'],
    [Nacional, 1234.5, 'full', '1.234,50\u00a0€'],
    [Mexico, 1234.5, 'full', '$1,234.50'],
    [Panama, 1234.5, 'full', '$1,234.50'],
    [Colombia, 1234567.8, 'full', '$\u00a01.234.567'],
  ])('licence %s formats %s in form %s as "%s"', (licence, value, form, text) => {
    TestBed.inject(GlobalVars).licenseType = licence;
    expect(TestBed.inject(ParseMoney).transform(value, form)).toBe(text);
  });
});

it.each<[LicenseType, unknown, string]>([
  [Nacional, 5, '5€'],
  [Nacional, '12,5', '12,50€'],
  [Nacional, 2.999, '2,99€'],
  [Nacional, 1234567.5, '1.234.567,50€'],
  [Nacional, '0', 'N/A'],
  [Nacional, null, ''],
  [Mexico, 1234.5, '$1,234.50'],
  [Colombia, 10000, '$10.000'],
  [Panama, 2.5, '2,50$'],
])('licence %s formats a stake of %s as "%s"', (licence, value, text) => {
  TestBed.inject(GlobalVars).licenseType = licence;
  expect(TestBed.inject(ParseStakeMoney).transform(value)).toBe(text);
});

describe('dates', () => {
  const morning = new Date(2024, 0, 5, 9, 30, 7);
  const onServer = (date: Date, zone = '') => `/Date(${date.getTime()}${zone})/`;

  it.each<[string | Date | null, DateForm | undefined, string]>([
    [onServer(morning), undefined, '5 enero 09:30'],
    [onServer(morning, '+0100'), 'day', '05/01/2024'],
    [morning, 'full', '5 enero 2024 09:30h.'],
    [morning, 'seconds', '5 enero 09:30:07'],
    [morning, 'dashedDay', '05-01-2024'],
    [null, 'day', ''],
    ['soon', 'day', ''],
  ])('%s in form %s is "%s"', (date, form, text) => {
    const texts = { instant: (key: string) => ({ month1: 'enero' })[key] };
    TestBed.configureTestingModule({ providers: [{ provide: TranslateService, useValue: texts }] });
    expect(TestBed.inject(ExtractDatePipe).transform(date, form)).toBe(text);
  });

  it('formats the time of a server date, alone or inside a text', () => {
    const evening = onServer(new Date(2024, 0, 5, 21, 5));
    expect(new ExtractHourPipe().transform(evening)).toBe('21:05');
    expect(new ExtractHourPipe().transform('')).toBe('');
    const inText = new ExtractHourServerPipe();
    expect(inText.transform('Hoy 10:00', evening)).toBe('Hoy 21:05');
    expect(inText.transform('Descanso', evening)).toBe('Descanso');
    expect(inText.transform(null, evening)).toBe('');
  });
});
