import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { CustomNavHeader, useNavHeaderHeight } from '@/ui/header/CustomNavHeader';
import { Container } from '@/ui/layout/grid';
import { PageLoader } from '@/ui/loading/PageLoader';
import { FailedNotice, GoneNotice } from '@/ui/page/Notice';
import { RefreshControl } from '@/ui/scroll/RefreshControl';
import { EVENT_GONE } from '../../shared/event-data';
import { Answering } from './answering/Answering';
import { EventPage } from './EventPage';
import { useEventPage } from './use-event-page';

type Props = ScreenProps<'EventPage'>;

/** An open page can be navigated to another event. The key resets its guests, card and sheets when that happens. */
export default function EventPageContainer(props: Props) {
  return <OneEvent {...props} key={props.route.params.eventInfo.id} />;
}

function OneEvent({ navigation, route: { params } }: Props) {
  const { event, ...data } = useEventPage(params.eventInfo);
  const headerHeight = useNavHeaderHeight();

  if (!event) {
    // Also computed for an event that is gone, but isGone takes precedence below, so the retry is
    // offered only for other failures.
    const missing = data.hasFailed ? <FailedNotice retry={data.refresh} /> : <PageLoader />;
    return (
      <View style={styles.page}>
        <CustomNavHeader navigation={navigation} />
        <Container
          refreshControl={<RefreshControl onRefresh={data.refresh} refreshing={false} />}
          style={{ marginTop: headerHeight }}
        >
          {data.isGone ? <GoneNotice text={EVENT_GONE} /> : missing}
        </Container>
      </View>
    );
  }

  // Puts the event back after the check above, so that its type no longer includes the missing
  // case.
  const page = { ...data, event };
  // The bar is keyed by memberId, so a link for another member of the same event starts its state
  // anew.
  return (
    <View style={styles.page}>
      <EventPage navigation={navigation} page={page} />
      <Answering
        key={params.eventInfo.memberId}
        memberId={params.eventInfo.memberId}
        onOpenedToConfirm={() => navigation.setParams({ openModalConfirm: false })}
        opensToConfirm={params.openModalConfirm ?? false}
        page={page}
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
