import { expect, it } from 'vitest';
import { errorReports, recordedReports } from './error-reports.web';

it('reports a failed request without its secrets', () => {
  const failure = Object.assign(new Error('Request failed'), {
    config: {
      method: 'post',
      url: 'https://user:secret@id.example/connect/token?key=secret#secret',
      data: 'refresh_token=secret',
      headers: { Authorization: 'Bearer secret' },
    },
    response: { status: 400, data: { access_token: 'secret' } },
  });
  errorReports.captureException(failure);
  expect(recordedReports.at(-1)).toMatchObject({
    message: 'Request failed',
    request: { status: 400, method: 'POST', path: '/connect/token' },
  });
  expect(JSON.stringify(recordedReports)).not.toContain('secret');
});
