export const es: Record<string, string> = {
  access: 'Entrar',
  signUp: 'Regístrate',
};
