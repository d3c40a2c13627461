import { shareSites } from '../../core/site-addresses';
import type { TextKey } from '../../core/text-key';
import type { EventName } from '../../core/tracking/event-names';
import type { NamedEvent } from '../../core/tracking/tracking.service';

/** The device decides whether a channel opens as a web page or as an application. */
export interface Device {
  readonly isDesktop: boolean;
  readonly deviceType: string;
}

export interface Invitation {
  readonly name: string;
  readonly picture: string;
  readonly event: NamedEvent;
  readonly address: string;
  /** The target window in browsers. In the Cordova shell the phone's system opens the address instead. */
  readonly target: string;
}

const shareEvent = (name: EventName, channel: string): NamedEvent => ({
  name,
  description: `Compartir AddFriends por ${channel}`,
});

/** The messages are written as if by the customer, and translated to the customer's language. */
const messages = {
  whatsapp:
    'Que pasa tío? Utiliza mi código {{code}} para registrarte en Tolvan, que nos REGALAN 10EUR a cada uno! Te paso el link: {{link}}',
  twitter:
    'Regístrate en Tolvan con mi código {{code}} Nos REGALAN 10EUR a cada uno! Regístrate desde aquí ->  {{link}}',
  mail: 'Amigo! Los de Tolvan acaban de darme este código {{code}} Si lo pones al registrarte nos dan 10 pavos a cada uno... Ya no tienes excusa! Anda, pincha en el link y regístrate, que ganamos los dos -> {{link}}',
} satisfies Record<string, TextKey>;

/** Returns an invitation for each channel. `register` is the address of the sign-up page for friends. */
export function invitations(
  code: string,
  register: string,
  device: Device,
  translate: (key: TextKey) => string,
): Invitation[] {
  const { isDesktop, deviceType } = device;
  const link = `${register}?friendsID=${encodeURIComponent(code)}`;
  const opensApp = !isDesktop && ['cordova', 'ANDROID'].includes(deviceType);
  const target = isDesktop || opensApp ? '_blank' : '_self';

  const message = (key: TextKey) =>
    encodeURIComponent(
      translate(key)
        .replace('{{code}}', () => code)
        .replace('{{link}}', () => link),
    );
  const [whatsapp, twitter, mail] = [messages.whatsapp, messages.twitter, messages.mail].map(message);
  const sharer = `${shareSites.facebook}/sharer/sharer.php?u=${link}&summary=${translate('Invitar Amigo')}&title=Tolvan Vavidevu`;

  return [
    {
      name: 'Whatsapp',
      picture: 'icon-whatsapp.png',
      event: shareEvent('ShareOnWhatsapp', 'whatsapp'),
      address: `${opensApp ? 'whatsapp://send' : `${shareSites.whatsapp}/send`}?text=${whatsapp}`,
      target,
    },
    {
      name: 'Twitter',
      picture: 'icon-twitter.png',
      event: shareEvent('ShareOnTwitter', 'Twitter'),
      address: opensApp
        ? `twitter://post?message=${twitter}`
        : `${shareSites.twitter}/intent/tweet?text=${twitter}`,
      target,
    },
    {
      name: 'Facebook',
      picture: 'icon-facebook.png',
      event: shareEvent('ShareOnFacebook', 'Facebook'),
      address: opensApp
        ? `fb-messenger://share?link=${link}&app_id=${shareSites.messengerAppId}`
        : encodeURI(sharer),
      // A second share replaces the first in the same window.
      target: isDesktop ? 'facebook-share' : target,
    },
    {
      name: 'email',
      picture: 'icon-mail.png',
      event: shareEvent('ShareOnMail', 'Mail'),
      address: `mailto:?&subject=${translate('Invitacion a Tolvan')}&body=${mail}`,
      target: '_self',
    },
  ];
}
