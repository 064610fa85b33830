import { groupChannelId } from '@server/chat/stored';
import { KICKERS } from '@server/world/groups';
import * as z from 'zod';
import { EEventType, ERole } from '@/foundation/enums';

/** Good values for fields of which the schema alone says too little. */
const EXAMPLES = {
  photo: null,
  album: [],
  tags: [],
  dateOfBirth: '2015-01-01T00:00:00',
  email: 'somebody@mail.test',
  description: 'Everybody is welcome here.',
  text: 'Hi',
  sports: [1],
  topics: [100, 101, 104],
  eventType: EEventType.GroupEvent,
  role: ERole.Admin,
  latitude: 34,
  longitude: -118,
};

/** Good for every call that reads something. */
export const SAMPLE_QUERY = new URLSearchParams({
  includePrivate: 'true',
  limit: '100',
  startYear: '2020',
  startMonth: '1',
  cursorDateTime: '2020-01-01T00:00:00Z',
  before: '2099-01-01T00:00:00Z',
  latitude: '34',
  longitude: '-118',
  distance: '50',
  price: '1',
  code: 'none',
  customerType: '0',
  vendorType: '0',
  'statuses[0]': 'Requested',
  payload: JSON.stringify({ type: 'messaging', id: groupChannelId(KICKERS), filter_conditions: {} }),
});

type Shape = Pick<
  z.core.JSONSchema.JSONSchema,
  | 'anyOf'
  | 'oneOf'
  | 'const'
  | 'enum'
  | 'type'
  | 'format'
  | 'properties'
  | 'required'
  | 'items'
  | 'minItems'
  | 'minimum'
>;

/** A body that fits a schema. Fields with these names get these values, at any depth. */
export const sampleBody = (schema: z.ZodType, known: Record<string, unknown>): unknown =>
  sampleOf(z.toJSONSchema(schema, { io: 'input', unrepresentable: 'any' }), { ...EXAMPLES, ...known });

function sampleOf(schema: Shape, known: Record<string, unknown>): unknown {
  const shape = ((schema.anyOf ?? schema.oneOf)?.[0] ?? schema) as Shape;
  if (shape.const !== undefined) return shape.const;
  if (shape.enum) return shape.enum[0];
  if (shape.type === 'object') return sampleObject(shape, known);
  if (shape.type === 'array') {
    const items = shape.items as Shape;
    return Array.from({ length: shape.minItems ?? 1 }, () => sampleOf(items, known));
  }
  if (shape.type === 'boolean') return true;
  if (shape.type === 'integer' || shape.type === 'number') return Math.max(1, shape.minimum ?? 1);
  return shape.format === 'date-time' ? '2099-01-01T10:00:00Z' : 'some text';
}

function sampleObject({ properties = {}, required = [] }: Shape, known: Record<string, unknown>) {
  const fields = Object.entries(properties as Record<string, Shape>).flatMap(([name, field]) => {
    // The ids of "groups" are no records of new groups.
    const isOfRecords = (field.items as Shape | undefined)?.type === 'object';
    if (name in known && !isOfRecords) return [[name, known[name]]];
    return required.includes(name) ? [[name, sampleOf(field, known)]] : [];
  });
  return Object.fromEntries(fields);
}
