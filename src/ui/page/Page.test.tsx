// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { afterEach, expect, test, vi } from 'vitest';
import { RecordGone, RequestFailure } from '@/foundation/http/failure';
import { Page } from './Page';
import { usePageData } from './use-page-data';

afterEach(cleanup);

const GONE = 'This post is no longer available.';
const refused = (status: number) => new RequestFailure('', { response: { status, data: '' } as never });

function Post({ load }: { load: () => Promise<string> }) {
  const data = usePageData('post', load);
  return (
    <>
      <Text onPress={data.reload}>Read again</Text>
      <Page data={data} gone={GONE}>
        {(text) => <Text>{text}</Text>}
      </Page>
    </>
  );
}

test.each<[string, Error, string[]]>([
  ['was deleted', refused(404), [GONE]],
  ['is hidden from this user', refused(403), [GONE]],
  ['is missing in a good answer', new RecordGone(), [GONE]],
  ['may come later', refused(500), ['The page could not be refreshed.', 'Try again', 'The post']],
])('an older copy stays on show only for what may come later, and this %s', async (_, failure, texts) => {
  render(<Post load={vi.fn().mockRejectedValue(failure).mockResolvedValueOnce('The post')} />);
  await screen.findByText('The post');
  fireEvent.click(screen.getByText('Read again'));
  await screen.findByText(texts[0] ?? '');
  const shown = screen.getAllByText(/\S/).map(({ textContent }) => textContent);
  expect(shown).toEqual(['Read again', ...texts]);
});
