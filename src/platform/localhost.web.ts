export const localhost = 'localhost';
