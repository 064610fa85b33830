import { type ComponentRef, type ReactNode, useRef, useState } from 'react';
import { type NativeScrollEvent, StyleSheet, View } from 'react-native';
import { isCloseToBottom } from '@/foundation/helpers/close-to-bottom';
import { appWindow } from '@/platform/window';
import { SwitchNav } from '@/ui/header/SwitchNav';
import { RefreshControl } from '@/ui/scroll/RefreshControl';
import { ScrollView } from '@/ui/scroll/ScrollView';

const TABS = [
  { label: 'Menu', value: 'menu' },
  { label: 'Events', value: 'events' },
  { label: 'Board', value: 'board' },
  { label: 'Activity', value: 'activity' },
] as const;

export type Tab = (typeof TABS)[number]['value'];

/** From this scroll offset on, the group's name is out of sight. */
const TITLE_THRESHOLD = 71;
/** The scroll offset at which the tabs are pinned, used until the head above them has been measured. */
const PIN_THRESHOLD = 237;
const TABS_HEIGHT = 40;

interface Props {
  /** Stands above the tabs and scrolls away. */
  head: ReactNode;
  tab: Tab;
  onTabChange: (tab: Tab) => void;
  onNameHidden: (isHidden: boolean) => void;
  onRefresh: () => void;
  /** The user has scrolled to this offset. */
  onRest: (offset: number) => void;
  onEndReached: () => void;
  children: ReactNode;
}

/** The scrolling part of a group's home. Its tabs stay at the top once they have reached it. */
export function TabbedScroll(props: Props) {
  const { head, tab, onTabChange, onNameHidden, onRefresh, onRest, onEndReached, children } = props;
  const [isPinned, setPinned] = useState(false);
  const tabsAt = useRef(PIN_THRESHOLD);
  const scroll = useRef<ComponentRef<typeof ScrollView>>(null);
  const [height, setHeight] = useState(appWindow.height);
  const follow = ({ contentOffset: { y } }: NativeScrollEvent) => {
    onNameHidden(y >= TITLE_THRESHOLD);
    setPinned(y >= tabsAt.current);
  };
  const choose = (chosen: Tab) => {
    onTabChange(chosen);
    // All tabs share one scroll position, and the other list would show somewhere in its middle.
    if (isPinned) scroll.current?.scrollTo({ y: tabsAt.current, animated: false });
  };
  const tabs = (
    <SwitchNav active={tab} color="gray2" fullWidth items={TABS} onChange={choose} withBorder withShadow={false} />
  );

  return (
    <View onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)} style={styles.fill}>
      {isPinned ? <View style={styles.pinned}>{tabs}</View> : null}
      <ScrollView
        onMomentumScrollEnd={({ nativeEvent }) => {
          onRest(nativeEvent.contentOffset.y);
          if (isCloseToBottom(nativeEvent)) onEndReached();
        }}
        ref={scroll}
        onScroll={({ nativeEvent }) => follow(nativeEvent)}
        onScrollEndDrag={({ nativeEvent }) => onRest(nativeEvent.contentOffset.y)}
        refreshControl={<RefreshControl onRefresh={onRefresh} refreshing={false} />}
        scrollEventThrottle={16}
        testID="group-home-scroll"
      >
        <View
          // A long name or "View as" makes the head taller.
          onLayout={({ nativeEvent }) => {
            tabsAt.current = nativeEvent.layout.height;
          }}
          style={styles.head}
        >
          {head}
        </View>
        <View style={styles.placeOfTabs}>{isPinned ? null : tabs}</View>
        {/* However short it is, the tabs can reach the top, and stay there while another tab loads. */}
        <View style={[styles.content, { minHeight: height - TABS_HEIGHT }]}>{children}</View>
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { paddingBottom: 24 },
  head: { paddingTop: 24, paddingBottom: 16 },
  placeOfTabs: { height: TABS_HEIGHT },
  pinned: { position: 'absolute', top: 0, right: 0, left: 0, zIndex: 1 },
});
