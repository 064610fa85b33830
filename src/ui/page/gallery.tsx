import type { Sample } from '@/ui/gallery/sample';
import { TextBody } from '@/ui/text/texts';
import { FailedNotice, Notice } from './Notice';
import { Page } from './Page';
import { PagePart } from './PagePart';

const reload = async () => {};
const text = (value: string) => <TextBody style={{ paddingHorizontal: 24 }}>{value}</TextBody>;

export const samples: Sample[] = [
  { title: 'Loading', draw: () => <Page data={{ phase: 'loading', reload }}>{text}</Page> },
  { title: 'Failed', draw: () => <Page data={{ phase: 'failed', reload }}>{text}</Page> },
  { title: 'Ready', draw: () => <Page data={{ phase: 'ready', value: 'The page', reload }}>{text}</Page> },
  {
    title: 'Ready, but a refresh has failed',
    draw: () => <Page data={{ phase: 'failed', value: 'The page as it was', reload }}>{text}</Page>,
  },
  {
    title: 'Parts of a page',
    draw: () => (
      <>
        <PagePart data={{ phase: 'loading', reload }} what="The cards">
          {text}
        </PagePart>
        <PagePart data={{ phase: 'failed', reload }} what="The cards">
          {text}
        </PagePart>
        <PagePart data={{ phase: 'failed', value: 'The cards as they were', reload }} what="The cards">
          {text}
        </PagePart>
      </>
    ),
  },
  {
    title: 'Gone',
    draw: () => (
      <Page data={{ phase: 'failed', isGone: true, reload }} gone="This post is no longer available.">
        {text}
      </Page>
    ),
  },
  { title: 'Nothing to show', draw: () => <Notice text="You have no notifications." /> },
  {
    title: 'One row, long text',
    draw: () => (
      <FailedNotice isRow retry={reload} text="The list of upcoming events of this group could not be refreshed." />
    ),
  },
];
