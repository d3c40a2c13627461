/** Payment gateways that are reached with a form; their pages make it of what their address holds. */
interface Gateway {
  /** Names the gateway's own address. */
  readonly target: string;
  readonly decoded: boolean;
  /** The form's fields in their order; after a colon, the name of the value that another one has. */
  readonly fields: string;
  readonly fixed?: Readonly<Record<string, string>>;
}

export type GatewayName = 'payU' | 'bancomer';

const gateways: Readonly<Record<GatewayName, Gateway>> = {
  payU: {
    target: 'url',
    decoded: true,
    fields:
      'merchantId referenceCode description amount signature accountId currency buyerFullName buyerEmail ' +
      'responseUrl confirmationUrl tax taxReturnBase mobilePhone:phoneNumber payerFullName:buyerFullName ' +
      'paymentMethods payerMobilePhone:phoneNumber payerDocument payerDocumentType',
  },
  bancomer: {
    target: 'mp_url',
    decoded: false,
    fields:
      'mp_account mp_amount mp_concept mp_currency mp_customername mp_node mp_order mp_product ' +
      'mp_reference mp_signature mp_urlfailure mp_urlsuccess mp_email mp_phone mp_promo',
    fixed: { mp_maftype: 'SCORE' },
  },
};

export interface GatewayForm {
  readonly action: string;
  readonly fields: readonly (readonly [name: string, value: string])[];
}

const originOf = (address: string) => (URL.canParse(address) ? new URL(address).origin : undefined);

/** Nothing where the address leads elsewhere than to a gateway: whoever writes a link could send customers there. */
export function gatewayForm(
  name: GatewayName,
  address: string,
  allowedSites: string | readonly string[] = [],
): GatewayForm | undefined {
  const { target, decoded, fields, fixed = {} } = gateways[name];
  const values: Partial<Record<string, string>> = {};
  for (const [, key, value] of address.matchAll(/[?&]([^=&]+)=([^&]*)/g))
    values[key] = decoded ? decodeURIComponent(value) : value;
  const action = values[target] ?? '';
  const origin = /^https?:\/\//i.test(action) ? originOf(action) : undefined;
  if (!origin || ![allowedSites].flat().some((site) => originOf(site) === origin)) return undefined;
  const sent = fields.split(' ').map((field) => {
    const [own, other = own] = field.split(':');
    return [own, values[other] ?? ''] as const;
  });
  return { action, fields: [...sent, ...Object.entries(fixed)] };
}
