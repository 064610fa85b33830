import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { addressOf, type PhotoInfo } from '@/foundation/photos/photo';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { SaidByCard } from '@/ui/rows/SaidByCard';
import { TextBody } from '@/ui/text/texts';

interface PictureRowProps {
  /** A person's picture is round, a group's square. */
  of: 'person' | 'group';
  /** A stored picture, or its URL. */
  photo?: PhotoInfo | string;
  name: string;
  /** The row fills a `PressableCard` that has this name. */
  isInCard?: boolean;
  detail?: string | null;
  /** On the picture's upper right corner. */
  badge?: ReactNode;
  /** A row that is being dragged. */
  isLifted?: boolean;
  /** At the row's end. */
  children?: ReactNode;
}

/** The shared layout of the rows of members and subgroups. */
export function PictureRow({ of, photo, name, isInCard, detail, badge, isLifted, children }: PictureRowProps) {
  const title = (
    <TextBody numberOfLines={2} weight={2}>
      {name}
    </TextBody>
  );
  return (
    <View style={[styles.row, isLifted && styles.lifted]}>
      <View>
        <ImageWrapper
          height={44}
          photoUrl={addressOf(photo)}
          style={styles[of]}
          type={of === 'person' ? 'avatar' : undefined}
          width={44}
        />
        {badge ? <View style={styles.badge}>{badge}</View> : null}
      </View>
      <View style={[styles.beside, !isLifted && styles.rule]}>
        <View style={styles.texts}>
          {isInCard ? <SaidByCard>{title}</SaidByCard> : title}
          {detail ? (
            <TextBody color="gray4" numberOfLines={1} size={2}>
              {detail}
            </TextBody>
          ) : null}
        </View>
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 72, paddingHorizontal: SectionMargin },
  lifted: { backgroundColor: ColorSet.white, boxShadow: `0 2px 8px ${ColorSet.gray6}` },
  person: { borderRadius: 22 },
  group: { borderRadius: 4 },
  badge: { position: 'absolute', top: -5, right: -5 },
  beside: { flex: 1, flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch', gap: 8 },
  rule: { borderBottomWidth: 1, borderBottomColor: ColorSet.gray8 },
  texts: { flex: 1, paddingVertical: 12 },
});
