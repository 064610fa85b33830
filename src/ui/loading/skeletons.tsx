import { View, type ViewStyle } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { RowHeight, SectionMargin } from '@/foundation/grid';
import { Block, Circle, Line, Skeleton } from './skeleton-parts';

interface SkeletonProps {
  testID?: string;
}

const row: ViewStyle = { flexDirection: 'row' };
const centredRow: ViewStyle = { flexDirection: 'row', alignItems: 'center' };
const sides: ViewStyle = { paddingHorizontal: SectionMargin };

/**
 * The inset is for items that leave their sides unpadded so that other shapes can run from edge to
 * edge. Inside a padded parent it stays 0.
 */
function Author({ inset = 0 }: { inset?: number }) {
  return (
    <View style={[centredRow, { height: 32, marginBottom: 15, paddingLeft: inset }]}>
      <Circle marginRight={15} size={32} />
      <Line height={16} marginBottom={0} width={128} />
    </View>
  );
}

function Texts() {
  return (
    <>
      <Line width="96%" />
      <Line width="48%" />
    </>
  );
}

/**
 * Takes 226 in height with the default margins: 150 + 12 for the picture, then twice 20 + 12 for
 * the lines.
 */
function Card({ width = '96%' }: { width?: '96%' | '100%' }) {
  return (
    <>
      <Line borderRadius={4} height={150} width={width} />
      <Line width={width} />
      <Line width={width} />
    </>
  );
}

/**
 * The two lines need 20 + 12 + 20 = 52, which is the smallest height passed in. The margin under
 * the second line then hangs out below the row.
 */
function PictureAndLines({ height }: { height: number }) {
  return (
    <View style={[row, { height }]}>
      <Block borderRadius={4} height="100%" marginRight={10} width={80} />
      <View style={{ flex: 1 }}>
        <Line width="96%" />
        <Line width="96%" />
      </View>
    </View>
  );
}

/**
 * The thick lower border is part of the item and parts it from the next one.
 */
export function SkeletonBoardPostItem() {
  return (
    <Skeleton style={{ paddingTop: 16, borderBottomWidth: 8, borderBottomColor: ColorSet.gray9 }}>
      <Line height={16} marginBottom={32} marginLeft={SectionMargin} width={128} />
      <Author inset={SectionMargin} />
      <View style={[sides, { marginBottom: 24 }]}>
        <Texts />
        <Line height={8} />
        <Line height={8} />
        <Line height={8} />
        <Line height={8} />
      </View>
    </Skeleton>
  );
}

/**
 * The padding sits on the inner parts and not on the `Skeleton`, because the tall shape between
 * them spans the full width.
 */
export function SkeletonDiscussionItem() {
  return (
    <Skeleton>
      <Author inset={SectionMargin} />
      <Line borderRadius={0} height={28 * RowHeight} />
      <View style={[sides, { marginBottom: 24 }]}>
        <Texts />
      </View>
    </Skeleton>
  );
}

/**
 * The left padding of 47 is the author's circle of 32 plus its margin of 15, so the text starts
 * right below the name.
 */
export function SkeletonDiscussionCommentItem() {
  return (
    <Skeleton>
      <View style={[sides, { paddingVertical: 12 }]}>
        <Author />
        <View style={{ paddingLeft: 47 }}>
          <Texts />
        </View>
      </View>
    </Skeleton>
  );
}

/** @unused */
export function SkeletonEventCardItem({ testID }: SkeletonProps) {
  return (
    <Skeleton accessibilityHint="loading event card item" testID={testID}>
      <Card />
    </Skeleton>
  );
}

/** @unused */
export function SkeletonEventListItem() {
  return (
    <Skeleton>
      <PictureAndLines height={100} />
    </Skeleton>
  );
}

/**
 * The height is fixed, so the content has to fit in it: 16 of padding and 122 for the column of
 * shapes make 138 of the 156.
 */
export function SkeletonHomeEventItem() {
  // The cap keeps the shapes of width 215 inside a narrower column. Without `as const`, `'100%'`
  // would widen to `string`, which the style type refuses.
  const line = { maxWidth: '100%', borderRadius: 2 } as const;
  return (
    <Skeleton style={[sides, { height: 156, paddingTop: 16 }]}>
      <View style={[row, { paddingRight: SectionMargin }]}>
        <Circle alignSelf="center" marginBottom={15} marginRight={16} size={32} />
        <View style={{ flex: 1 }}>
          <Block {...line} height={12} marginBottom={9} width={102} />
          <Block {...line} height={16} marginBottom={9} width={215} />
          <Block {...line} height={12} marginBottom={6} width={158} />
          <Block {...line} height={12} marginBottom={14} width={215} />
          <View style={row}>
            <Block {...line} flex={1} height={32} marginRight={8} />
            <Block {...line} height={32} width={32} />
          </View>
        </View>
      </View>
    </Skeleton>
  );
}

export function NotiSkeleton() {
  return (
    <Skeleton style={[row, sides, { paddingTop: 16 }]}>
      <Circle marginBottom={15} marginRight={15} size={44} />
      <View style={{ flex: 1 }}>
        <Line height={8} marginBottom={24} />
        <Line height={8} width="50%" />
      </View>
    </Skeleton>
  );
}

/**
 * The two shapes of the upper row have no lower margin, as the row itself carries the 24 below
 * them. The first takes the width that the 40 of the second and the gap leave.
 */
export function InboxSkeleton() {
  return (
    <Skeleton style={[row, { paddingTop: 16, paddingLeft: 10, paddingRight: SectionMargin }]}>
      <Circle marginBottom={15} marginRight={16} size={48} />
      <View style={{ flex: 1 }}>
        <View style={[row, { marginBottom: 24 }]}>
          <Line flex={1} height={8} marginBottom={0} marginRight={24} />
          <Line height={8} marginBottom={0} width={40} />
        </View>
        <Line height={8} width="50%" />
      </View>
    </Skeleton>
  );
}

/**
 * Brings no side padding, unlike the two rows above.
 */
export function MemberSkeleton() {
  return (
    <Skeleton style={[centredRow, { paddingVertical: 16 }]}>
      <Circle marginRight={8} size={44} />
      <Block borderRadius={2} flex={1} height={16} />
    </Skeleton>
  );
}

/** A still block without a shine: the grid that it stands in shows many. */
export function SkeletonCoachingPhoto() {
  // With no `Skeleton` around it, `Block` reads null from the context and leaves out the gradient.
  // The colour given here replaces its default grey.
  return <Block backgroundColor={ColorSet.gray8} borderRadius={4} height={101} width={101} />;
}

/**
 * Also exported under a second name below, so a change here shows under both.
 */
export function SkeletonGroupCardItem() {
  return (
    <Skeleton>
      <Card />
    </Skeleton>
  );
}

/** @unused */
export const SkeletonGroupListItem = SkeletonGroupCardItem;

/** @unused */
export function SkeletonPostEventListItem({ testID }: SkeletonProps) {
  return (
    <Skeleton testID={testID}>
      <PictureAndLines height={52} />
    </Skeleton>
  );
}

/** @unused */
export function SkeletonPostGroupCardItem() {
  return (
    <Skeleton accessibilityHint="loading card item">
      <Card width="100%" />
    </Skeleton>
  );
}
