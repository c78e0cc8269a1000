import { convertSnakeToCamelCase } from './convertSnakeToCamelCase';

test('converts keys at every depth, but neither values nor excluded records', () => {
  const sent = {
    user_uuid: 'a_b',
    'icon-url': null,
    _id: 1,
    a__b: 2,
    step_2: 3,
    menu_items: [{ call_to_action: { type: 'web' } }, 'x_y'],
    extra_data: { kept_key: { inner_key: 1 } },
  };
  expect(convertSnakeToCamelCase(sent, ['extra_data'])).toEqual({
    userUuid: 'a_b',
    iconUrl: null,
    Id: 1,
    a_B: 2,
    step_2: 3,
    menuItems: [{ callToAction: { type: 'web' } }, 'x_y'],
    extra_data: { kept_key: { inner_key: 1 } },
  });
});
