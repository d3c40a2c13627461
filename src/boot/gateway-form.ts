/** A payment gateway that is opened by a form. The relay page fills the form from the query of its own address. */
interface Gateway {
  /** The query parameter that holds the gateway's address. */
  readonly target: string;
  /** Whether the gateway expects the values decoded, or as they are in the address. */
  readonly decoded: boolean;
  /** The form's fields in order. `a:b` fills the field `a` with the query parameter `b`. */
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

/** Returns undefined unless the target is an allowed gateway: a crafted link could send customers to any site. */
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
  const filled = fields.split(' ').map((field) => {
    const [name, parameter = name] = field.split(':');
    return [name, values[parameter] ?? ''] as const;
  });
  return { action, fields: [...filled, ...Object.entries(fixed)] };
}
