/*
 * Builds the two requests of the contact forms, without sending them.
 */
import type { GlobalVars } from '../core/global-vars';
import { get, silently } from '../core/http/server-request';
import type { StatusReply } from '../core/operations/replies';

interface HelpMail {
  name: string;
  emailAdress: string;
  phone: string;
  comment: string;
  captcha: string;
}

/**
 * Returns a function of `GlobalVars`, so the username is read when that function is called, not
 * when the form's data is passed in. A missing or empty username becomes `NoJugador`.
 */
export const sendHelpMail =
  ({ name, emailAdress, phone, comment, captcha }: HelpMail) =>
  ({ user }: GlobalVars) =>
    get<StatusReply>('main', 'account/sendHelpMail', {
      userName: user.username || 'NoJugador',
      name,
      emailAdress,
      phone,
      comment,
      plataform: 'WebApp',
      captcha,
    });

export const phoneCallRegister = (number: string, captcha: string) =>
  silently(get<StatusReply>('main', 'account/PhoneCallRegister', { number, captcha }));
