/*
 * Draws the training places as numbered slots and lets one place at a time be added, changed or
 * removed. The list belongs to the caller: an edit hands a new array to `onChange`, while the
 * component itself holds only the index of the slot being set. That index also decides whether the
 * place selector is open.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { ListTopButton } from '@/ui/buttons/ListTopButton';
import { Icon } from '@/ui/icons/Icon';
import { CustomPicker } from '@/ui/inputs/CustomPicker';
import { PageSection } from '@/ui/layout/PageSection';
import { PlaceSelector } from '@/ui/places/PlaceSelector';
import type { CoachFormData } from '../../records';

/**
 * An entry is null while its slot has no place yet.
 */
type Slots = CoachFormData['locations'];

/** The places of a training. The first one can be changed, but not removed. */
export function Locations({ locations, onChange }: { locations: Slots; onChange: (locations: Slots) => void }) {
  // An empty list is drawn as one empty slot, so that there is a field to press. The caller's list
  // stays empty until a place is chosen.
  const slots = locations.length > 0 ? locations : [null];
  const [beingSet, setBeingSet] = useState<number>();

  const add = () => {
    // One empty slot at the end is enough, so a further press is ignored until it is filled.
    if (!slots.at(-1)) return;
    onChange([...slots, null]);
    // `slots` is still the list from before the addition, so its length is the index of the new
    // slot: with two places, index 2 is opened.
    setBeingSet(slots.length);
  };

  return (
    <PageSection heading="Where are the training locations?">
      <View>
        {slots.map((place, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a slot may be empty, and is known by position only
          <View key={index} style={styles.slot}>
            {place && index > 0 ? (
              <Pressable
                accessibilityLabel={`Remove ${place.placeName}`}
                accessibilityRole="button"
                hitSlop={12}
                onPress={() => onChange(slots.filter((_place, at) => at !== index))}
              >
                <Icon name="remove" size={20} />
              </Pressable>
            ) : null}
            <View style={styles.field}>
              <CustomPicker
                detail={place?.address}
                header={`Location ${index + 1}`}
                iconType="right"
                onPress={() => setBeingSet(index)}
                placeholder="Location*"
                placeholderColor="gray5"
                title={place?.address ? 'Location*' : ''}
                type="static"
                value={place?.placeName}
              />
            </View>
          </View>
        ))}
        <ListTopButton icon onPress={add} text="Add Location" />
      </View>
      <PlaceSelector
        close={() => setBeingSet(undefined)}
        getPlace={(place, placeName) =>
          onChange(slots.map((old, at) => (at === beingSet ? { ...place, placeName } : old)))
        }
        isVisible={beingSet !== undefined}
      />
    </PageSection>
  );
}

const styles = StyleSheet.create({
  slot: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  field: { flex: 1 },
});
