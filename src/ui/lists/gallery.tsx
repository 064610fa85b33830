import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import type { PagedList as Page } from '@/foundation/http/paged-list';
import type { Sample } from '@/ui/gallery/sample';
import { TextBody } from '@/ui/text/texts';
import { DragList } from './DragList';
import { InvertedList } from './InvertedList';
import { ListEmpty } from './ListEmpty';
import { PagedList } from './PagedList';
import { PagedSectionList } from './PagedSectionList';
import { byId, usePagedList } from './use-paged-list';

interface Row {
  id: number;
}

const SIZE = 10;
const pause = () => new Promise((resolve) => setTimeout(resolve, 700));

async function load(total: number, page = 1): Promise<Page<Row>> {
  await pause();
  const first = (page - 1) * SIZE;
  const items = Array.from({ length: Math.min(SIZE, total - first) }, (_, index) => ({ id: first + index + 1 }));
  const pageCount = Math.ceil(total / SIZE);
  const hasNextPage = page < pageCount;
  return {
    items,
    metaData: { pageNumber: page, pageCount, totalItemCount: total, hasNextPage, isLastPage: !hasNextPage },
  };
}

async function fail(): Promise<Page<Row>> {
  await pause();
  throw new Error('offline');
}

const Frame = ({ children }: { children: ReactNode }) => <View style={{ height: 260 }}>{children}</View>;

const drawRow = ({ id }: Row) => <TextBody style={{ paddingHorizontal: 24, paddingVertical: 10 }}>Row {id}</TextBody>;

const listOf = (asked: typeof load) => () => (
  <Frame>
    <PagedList
      empty="No upcoming events"
      list={usePagedList(35, (total, next) => asked(total, next?.page), byId)}
      renderItem={drawRow}
    />
  </Frame>
);

const DRAG_ROW = {
  flexDirection: 'row',
  justifyContent: 'space-between',
  alignItems: 'center',
  paddingRight: 24,
  backgroundColor: 'white',
} as const;

function Ordered() {
  const [rows, setRows] = useState(() => Array.from({ length: 12 }, (_, index) => ({ id: index + 1 })));
  return (
    <Frame>
      <DragList
        items={rows}
        keyOf={byId}
        nameOf={({ id }) => `Row ${id}`}
        onReorder={setRows}
        renderItem={(row, { isLifted, handle }) => (
          <View style={[DRAG_ROW, isLifted && { boxShadow: '0 2px 8px rgba(0, 0, 0, 0.25)' }]}>
            {drawRow(row)}
            {handle}
          </View>
        )}
      />
    </Frame>
  );
}

export const samples: Sample[] = [
  {
    title: 'InvertedList',
    draw: () => (
      <View style={{ height: 200, paddingHorizontal: 24 }}>
        <InvertedList
          accessibilityLabel="Rows"
          data={Array.from({ length: 100 }, (_, index) => `Row ${100 - index}`)}
          keyExtractor={(row) => row}
          renderItem={(row) => <TextBody>{row}</TextBody>}
        />
      </View>
    ),
  },
  { title: 'Page by page: pull, or go to the upper edge with the mouse', draw: listOf(load) },
  { title: 'The next page fails', draw: listOf((total, page) => (page ? fail() : load(total))) },
  { title: 'Empty', draw: listOf(() => load(0)) },
  { title: 'ListEmpty', draw: () => <ListEmpty /> },
  { title: 'Failed', draw: listOf(fail) },
  {
    title: 'Under titles',
    draw: () => (
      <Frame>
        <PagedSectionList
          empty="No upcoming events"
          list={usePagedList(25, (total, next) => load(total, next?.page), byId)}
          renderItem={drawRow}
          renderTitle={(title) => (
            <TextBody color="gray4" style={{ paddingHorizontal: 24, backgroundColor: 'white' }} weight={1}>
              {title}
            </TextBody>
          )}
          titleOf={({ id }) => `From ${Math.floor(id / 5) * 5}`}
        />
      </Frame>
    ),
  },
  { title: 'DragList: a long press, the mouse, or the arrow keys on a handle', draw: Ordered },
];
