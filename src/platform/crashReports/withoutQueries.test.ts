import { withoutQueries } from './withoutQueries';

test('cuts the queries of addresses, wherever they stand', () => {
  const address = 'https://api.example/o/token/?client_secret=abc';
  expect(
    withoutQueries({ description: `POST ${address} ok`, data: { url: address, status: 200 } }),
  ).toEqual({
    description: 'POST https://api.example/o/token/ ok',
    data: { url: 'https://api.example/o/token/', status: 200 },
  });
});
