import { shareSites } from '../../core/site-addresses';
import type { TextKey } from '../../core/text-key';
import type { EventName } from '../../core/tracking/event-names';
import type { NamedEvent } from '../../core/tracking/tracking.service';

/** How the customer's device lets him share: by web page, or by the application of the channel. */
export interface Device {
  readonly isDesktop: boolean;
  readonly deviceType: string;
}

export interface Invitation {
  readonly name: string;
  readonly picture: string;
  readonly event: NamedEvent;
  readonly address: string;
  /** The browser's window in which it opens. The shell with plugins hands it to the phone's system instead. */
  readonly target: string;
}

const reported = (name: EventName, channel: string): NamedEvent => ({
  name,
  description: `Compartir AddFriends por ${channel}`,
});

/** In the customer's words, and in his language. */
const messages = {
  whatsapp:
    'Que pasa tío? Utiliza mi código {{code}} para registrarte en Tolvan, que nos REGALAN 10EUR a cada uno! Te paso el link: {{link}}',
  twitter:
    'Regístrate en Tolvan con mi código {{code}} Nos REGALAN 10EUR a cada uno! Regístrate desde aquí ->  {{link}}',
  mail: 'Amigo! Los de Tolvan acaban de darme este código {{code}} Si lo pones al registrarte nos dan 10 pavos a cada uno... Ya no tienes excusa! Anda, pincha en el link y regístrate, que ganamos los dos -> {{link}}',
} satisfies Record<string, TextKey>;

/** The customer's invitation for each channel. `register` is the page on which his friend signs up. */
export function invitations(
  code: string,
  register: string,
  device: Device,
  say: (key: TextKey) => string,
): Invitation[] {
  const { isDesktop, deviceType } = device;
  const link = `${register}?friendsID=${encodeURIComponent(code)}`;
  const byApp = !isDesktop && ['cordova', 'ANDROID'].includes(deviceType);
  const target = isDesktop || byApp ? '_blank' : '_self';

  const message = (key: TextKey) =>
    encodeURIComponent(
      say(key)
        .replace('{{code}}', () => code)
        .replace('{{link}}', () => link),
    );
  const [whatsapp, twitter, mail] = [messages.whatsapp, messages.twitter, messages.mail].map(message);
  const sharer = `${shareSites.facebook}/sharer/sharer.php?u=${link}&summary=${say('Invitar Amigo')}&title=Tolvan Vavidevu`;

  return [
    {
      name: 'Whatsapp',
      picture: 'icon-whatsapp.png',
      event: reported('ShareOnWhatsapp', 'whatsapp'),
      address: `${byApp ? 'whatsapp://send' : `${shareSites.whatsapp}/send`}?text=${whatsapp}`,
      target,
    },
    {
      name: 'Twitter',
      picture: 'icon-twitter.png',
      event: reported('ShareOnTwitter', 'Twitter'),
      address: byApp
        ? `twitter://post?message=${twitter}`
        : `${shareSites.twitter}/intent/tweet?text=${twitter}`,
      target,
    },
    {
      name: 'Facebook',
      picture: 'icon-facebook.png',
      event: reported('ShareOnFacebook', 'Facebook'),
      address: byApp
        ? `fb-messenger://share?link=${link}&app_id=${shareSites.messengerAppId}`
        : encodeURI(sharer),
      // A second share takes the window of the first.
      target: isDesktop ? 'facebook-share' : target,
    },
    {
      name: 'email',
      picture: 'icon-mail.png',
      event: reported('ShareOnMail', 'Mail'),
      address: `mailto:?&subject=${say('Invitacion a Tolvan')}&body=${mail}`,
      target: '_self',
    },
  ];
}
