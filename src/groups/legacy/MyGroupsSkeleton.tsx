import { Block, Line, Skeleton } from '@/ui/loading/skeleton-parts';

const Card = () => (
  <Skeleton>
    <Block height={200} marginBottom={12} />
    <Line />
    <Line />
  </Skeleton>
);

/** @unused Stands in for a page of these cards while it loads. */
export const MyGroupsSkeleton = () => (
  <>
    <Card />
    <Card />
    <Skeleton>
      <Block height={100} />
    </Skeleton>
  </>
);
