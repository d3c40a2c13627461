import type { Call, Operations } from '../operator.ts';
import { privately } from './privately.ts';
import type { Customer } from '../customers.ts';

function addParameter(customer: Customer, { query }: Call) {
  const { parameterName: name, parameterValue } = query;
  if (!(name in customer.customizations)) return { success: false };
  customer.customizations[name as keyof Customer['customizations']] = parameterValue === 'true';
  return { success: true };
}

export const account: Operations = {
  'GET /CheckReceiveMailMvc/Customization/GetParameters': privately(({ customizations }) => ({
    success: true,
    customizations,
  })),
  'POST /CheckReceiveMailMvc/Customization/AddParameter': privately(addParameter),
};
