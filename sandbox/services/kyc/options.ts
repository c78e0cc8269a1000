import { route } from '../../http/router.ts';

const toOption = (name: string, index: number) => ({ code: String(index + 1), name });

/** No screen requests these lists at present. The Mexican identity form takes its choices from `choices.ts`. */
export const options = {
  prefix: '/kyc',
  routes: [
    route({
      method: 'GET',
      path: '/api/v1/validations/constants/mx_net_income/',
      needs: 'session',
      answer: () =>
        ['Hasta $10,000', '$10,000 a $30,000', '$30,000 a $60,000', 'Más de $60,000'].map(toOption),
    }),
    route({
      method: 'GET',
      path: '/api/v1/validations/constants/mx_personal_activities/',
      needs: 'session',
      answer: () => ['Empleado', 'Independiente', 'Empresario', 'Estudiante', 'Jubilado'].map(toOption),
    }),
  ],
};
