// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { KICKERS } from '@server/world/groups';
import { memberIdOf } from '@server/world/members';
import { ORGANISER } from '@server/world/people';
import { beforeEach, expect, test } from 'vitest';
import { EEventType } from '@/foundation/enums';
import { field, open, openAppAs, press, resetTestData, sees, standsOn, type } from '@/shell/testing/open-app';
import { EventService } from '../../service';
import { draft } from '../../testing/draft';

beforeEach(async () => {
  await resetTestData();
  await openAppAs('organiser');
});

test('a score leaves what another admin has entered meanwhile, and is saved though its reply is lost', async () => {
  const event = await EventService.getEventById(await EventService.createEvent(draft({ eventType: EEventType.Game })));
  const competition = await EventService.getCompetition(event.id);
  const [own, opponent] = competition?.competitors ?? [];
  if (!own || !opponent) throw new Error('A game has two sides.');
  const memberId = memberIdOf(KICKERS, ORGANISER);
  const memberStatus = { selectedItem: { id: memberId } } as never;
  await open('UpdateScores', { event, competition, memberStatus });

  const competitors = [own, { ...opponent, score: 2 }];
  await EventService.updateCompetition(event.id, { groupId: KICKERS, memberId, isOverTime: true, competitors });
  await type(own.name, '3');
  testServer.cut(/^PUT /);
  await press('Update');
  await sees(/error updating the scores/);
  await press('Ok');
  testServer.loseAnswer(/^PUT /);
  await press('Update');
  await standsOn('HomeScreen');
  expect(await EventService.getCompetition(event.id)).toMatchObject({
    isOverTime: true,
    competitors: [{ score: 3 }, { score: 2 }],
  });
});

test('a score that the event’s page had not read yet is read first', async () => {
  const event = await EventService.getEventById(await EventService.createEvent(draft({ eventType: EEventType.Game })));
  testServer.fail(/^GET .*\/competitions/);
  await open('UpdateScores', {
    event,
    memberStatus: { selectedItem: { id: memberIdOf(KICKERS, ORGANISER) } } as never,
  });
  await press('Try again');
  await sees('Overtime');
  expect((await EventService.getCompetition(event.id))?.competitors.map(({ name }) => field(name).value)).toEqual([
    '0',
    '0',
  ]);
});
