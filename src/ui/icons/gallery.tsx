/*
 * Supplies two gallery samples that show the whole icon set. Both read their entries from the
 * modules themselves, so a new named component or table entry appears without a change here.
 */
import { View } from 'react-native';
import type { Sample } from '@/ui/gallery/sample';
import { TextCaption } from '@/ui/text/texts';
import { Icon, type IconName } from './Icon';
import { iconShapes } from './icon-shapes';
import * as named from './named-icons';

const names = Object.keys(iconShapes) as IconName[];

export const samples: Sample[] = [
  {
    title: 'The group menu and its neighbours, in their own sizes',
    // The entries are the module's runtime exports, so each value exported there has to be a
    // component that takes margins.
    draw: () => (
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 24 }}>
        {Object.entries(named).map(([name, Named]) => (
          <Named key={name} marginBottom={12} marginRight={12} />
        ))}
      </View>
    ),
  },
  {
    title: 'Every icon, 24 px',
    // The grey ground keeps white icons such as `close_white` visible.
    draw: () => (
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 12, backgroundColor: '#d7dde3' }}>
        {names.map((name) => (
          <View key={name} style={{ width: 90, padding: 6, alignItems: 'center', gap: 4 }}>
            <Icon name={name} />
            <TextCaption numberOfLines={2} size={1} style={{ fontSize: 9, textAlign: 'center' }}>
              {name}
            </TextCaption>
          </View>
        ))}
      </View>
    ),
  },
];
