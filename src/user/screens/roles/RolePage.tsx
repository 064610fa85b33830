/*
 * Provides the frame that the role screens share: a scrolling column with the screen's own content
 * and, below it, the button that skips ahead. The pages for organisers and members start that
 * content with `RoleIntro`, a banner with a heading and a caption; the page that asks for the role
 * uses the frame alone.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { navigate } from '@/foundation/navigation/service';
import { Button } from '@/ui/buttons/Button';
import { ScrollView } from '@/ui/scroll/ScrollView';
import { TextCaption, TextHead } from '@/ui/text/texts';
import { RolePicture } from './RolePicture';

/** The layout of the role screens, with a button that skips to the last steps of the sign-up. */
export function RolePage({ children }: { children: ReactNode }) {
  // Skipping does not finish the sign-up: the tests expect the stored stage to be still `role`
  // afterwards.
  return (
    <ScrollView contentContainerStyle={styles.page}>
      {children}
      <Button
        backgroundColor="white"
        onPress={() => navigate('RecommendedGroups')}
        size="large"
        text="Take me to home screen"
        textColor="primary8"
      />
    </ScrollView>
  );
}

interface RoleIntroProps {
  /**
   * A bare file name, which `RolePicture` appends to the address of the fixed pictures.
   */
  picture: string;
  heading: string;
  caption: string;
}

export function RoleIntro({ picture, heading, caption }: RoleIntroProps) {
  return (
    <View style={styles.intro}>
      <RolePicture file={picture} shape="banner" />
      <TextHead accessibilityRole="header" size={3} style={styles.heading} textAlign="center">
        {heading}
      </TextHead>
      <TextCaption style={styles.caption}>{caption}</TextCaption>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { gap: 16, padding: SectionMargin },
  intro: { alignItems: 'center', marginBottom: 8 },
  heading: { marginTop: 24, marginBottom: 4 },
  caption: { lineHeight: 20, textAlign: 'center' },
});
