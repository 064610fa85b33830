/*
 * Draws the descriptive parts of a group page from props alone; the rules for privacy and excerpts
 * come from `page-rules`. Callers decide what may be seen by passing a flag, leaving out a handler
 * or not rendering a section. The only state is whether `AboutUs` is expanded.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { getPhoto } from '@/foundation/photos/photo';
import { convertAddress } from '@/foundation/text/addresses';
import type { GroupInfo } from '@/groups/records';
import { OutlineButton } from '@/ui/buttons/OutlineButton';
import { Tag } from '@/ui/buttons/Tag';
import { Icon } from '@/ui/icons/Icon';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { Rating } from '@/ui/marks/Rating';
import { LinkedText } from '@/ui/text/LinkedText';
import { TextBody, TextCaption, TextHead } from '@/ui/text/texts';
import { excerptOf, privacyOf } from './page-rules';

/**
 * The caller settles whether the member count is shown, since that depends on the membership.
 * Rating, privacy and address appear for everybody.
 */
export function HeaderInformation({ group, showsMemberCount }: { group: GroupInfo; showsMemberCount: boolean }) {
  return (
    <View style={styles.information}>
      <View style={styles.identity}>
        <ImageWrapper borderRadius={4} height={101} photoUrl={getPhoto(group.photo)} width={101} />
        <View style={styles.texts}>
          <Rating starSize={20} rating={group.point} reviewsCount={group.reviewsCount} />
          <TextHead accessibilityRole="header" numberOfLines={2} size={3}>
            {group.name}
          </TextHead>
        </View>
      </View>
      <TextBody
        color="gray4"
        size={1}
      >{`${privacyOf(group)} group ・ ${convertAddress(group.location.address)}`}</TextBody>
      {showsMemberCount ? <TextBody color="gray4" size={1}>{`${group.membersCount} Members`}</TextBody> : null}
    </View>
  );
}

/**
 * An empty list still renders the row with its top padding, so the spacing below the header stays.
 */
export function IGroupTags({ tags }: { tags: string[] }) {
  return (
    <View style={styles.tags}>
      {tags.map((text, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: each tag has its fixed place, and two may read "-"
        <Tag key={place} text={text} />
      ))}
    </View>
  );
}

/**
 * Without `onMessagePress` there is no button, and the name takes the full width. The group page
 * leaves the handler out when the viewer is the representative.
 */
export function Representative({ name, onMessagePress }: { name: string; onMessagePress?: () => void }) {
  return (
    <View style={[styles.section, styles.representative]}>
      <View style={styles.texts}>
        <TextCaption size={1}>Representative</TextCaption>
        <TextBody numberOfLines={2} weight={1}>
          {name}
        </TextBody>
      </View>
      {onMessagePress ? (
        <OutlineButton
          accessibilityHint="message button"
          onPress={onMessagePress}
          outLineColor="primary8"
          size="medium"
          style={styles.message}
          text="Message"
        />
      ) : null}
    </View>
  );
}

export function AboutUs({ description, isWhole = false }: { description: string; isWhole?: boolean }) {
  // `isWhole` is only the starting value; changing the prop later has no effect. Nothing folds the
  // text again except a remount, such as the one caused by the key in `GroupPageContainer`.
  const [showMore, setShowMore] = useState(isWhole);
  // Undefined means that the text is shown whole, either because it was expanded or because it is
  // short, and "View more" disappears with it. A description of 99 characters gives undefined, one
  // of 100 gives an excerpt.
  const excerpt = showMore ? undefined : excerptOf(description);
  return (
    <View style={styles.section}>
      <TextHead accessibilityRole="header" size={3}>
        About us
      </TextHead>
      <LinkedText selectable size={1} text={excerpt ?? description.trim()}>
        {excerpt ? (
          <TextBody color="primary8" onPress={() => setShowMore(true)} size={1}>
            View more
          </TextBody>
        ) : null}
      </LinkedText>
    </View>
  );
}

/**
 * For a viewer known not to be a member of a private group. A closed group does not lead here,
 * because its activities stay visible.
 */
export function PrivateSection() {
  return (
    <View style={[styles.section, styles.centred]}>
      <View style={styles.lock}>
        <Icon color="gray5" name="lock" size={44} />
      </View>
      <TextHead accessibilityRole="header" size={3}>
        This group is private
      </TextHead>
      <TextBody color="gray4" size={1} textAlign="center">
        Join this group to see their events and activities.
      </TextBody>
    </View>
  );
}

/**
 * `texts` takes the remaining width beside the photo or the button, so long names wrap instead of
 * pushing those aside. The radius of `lock` is half its side, which makes it a circle.
 */
const styles = StyleSheet.create({
  information: { gap: 2, paddingTop: 16, paddingHorizontal: SectionMargin },
  identity: { flexDirection: 'row', alignItems: 'center', gap: 16, marginBottom: 12 },
  texts: { flex: 1, gap: 4 },
  tags: { flexDirection: 'row', flexWrap: 'wrap', paddingTop: 12, paddingHorizontal: SectionMargin },
  section: {
    gap: 8,
    marginHorizontal: SectionMargin,
    paddingVertical: 16,
    borderBottomWidth: 1,
    borderBottomColor: ColorSet.gray7,
  },
  representative: { flexDirection: 'row', alignItems: 'center' },
  message: { width: '33%' },
  centred: { alignItems: 'center', paddingVertical: 24 },
  lock: {
    justifyContent: 'center',
    alignItems: 'center',
    width: 100,
    height: 100,
    borderRadius: 50,
    backgroundColor: ColorSet.gray8,
  },
});
