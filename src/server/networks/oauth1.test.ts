import { authorizationOf } from './oauth1';

// The three requests of section 1.2 of RFC 5849.
test.each([
  {
    method: 'POST',
    url: 'https://photos.example.net/initiate',
    fields: {
      oauth_timestamp: '137131200',
      oauth_nonce: 'wIjqoS',
      oauth_callback: 'http://printer.example.com/ready',
    },
    signature: '74KNZJeDHnMBp0EMJ9ZHt%2FXKycU%3D',
  },
  {
    method: 'POST',
    url: 'https://photos.example.net/token',
    fields: {
      oauth_token: 'hh5s93j4hdidpola',
      oauth_timestamp: '137131201',
      oauth_nonce: 'walatlh',
      oauth_verifier: 'hfdp7dh39dks9884',
    },
    tokenSecret: 'hdhd0244k9j7ao03',
    signature: 'gKgrFCywp7rO0OXSjdot%2FIHF7IU%3D',
  },
  {
    method: 'GET',
    url: 'http://photos.example.net/photos?file=vacation.jpg&size=original',
    fields: {
      oauth_token: 'nnch734d00sl2jdk',
      oauth_timestamp: '137131202',
      oauth_nonce: 'chapoH',
    },
    tokenSecret: 'pfkkdhi9sl3r4s00',
    signature: 'MdpQcU8iPSUjWoN%2FUDMsK2sui9I%3D',
  },
] as (Omit<Parameters<typeof authorizationOf>[0], 'clientSecret'> & { signature: string })[])(
  'signs $address as the standard does',
  ({ fields, signature, ...request }) => {
    const header = authorizationOf({
      ...request,
      fields: { oauth_consumer_key: 'dpf43f3p2l4k3l03', ...fields },
      clientSecret: 'kd94hf93k423kf44',
    });
    expect(header).toContain(`oauth_signature="${signature}"`);
  },
);
