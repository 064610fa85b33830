/*
 * Registers the kit's list as the whole app and feeds it from an array in memory, so no call takes
 * part.
 */
import '@expo/metro-runtime';
import { registerRootComponent } from 'expo';
import { View } from 'react-native';
import { FlatList } from '@/ui/lists/FlatList';
import { TextBody, TextCaption } from '@/ui/text/texts';

/**
 * A row's text is also its key, so the texts must stay distinct.
 */
const rows = Array.from({ length: 5000 }, (_, index) => `Row ${index}`);

/** A long list of ordinary rows, as the app's screens draw them. */
registerRootComponent(() => (
  <FlatList
    data={rows}
    keyExtractor={(row) => row}
    renderItem={({ item }) => (
      <View style={{ padding: 16, gap: 4 }}>
        <TextBody>{item}</TextBody>
        <TextCaption>A second line that tells a little more</TextCaption>
      </View>
    )}
    testID="ready"
  />
));
