import { DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { crossTabRouter, navigationRef, setTabRoutes } from '@/foundation/navigation/router';
import { useAppSelector } from '@/foundation/store/hooks';
import { system } from '@/platform/system';
import { AndroidKeyboardAvoider } from '@/ui/keyboard/AndroidKeyboardAvoider';
import { AboveSystemButtons } from '@/ui/layout/AboveSystemButtons';
import { MainTabs } from './MainTabs';
import { registrations, Stack, StackScreens, screensOf, stackDefaults } from './stack';
import { tabs } from './tabs';
import { useBrowserBack } from './use-browser-back';
import { useScreenViews } from './use-screen-views';

// One font everywhere: the library's own choice for browsers differs from that of the app's texts.
const font = (fontWeight: '400' | '500' | '600' | '700') => ({ fontFamily: 'System', fontWeight });
const theme = {
  ...DefaultTheme,
  colors: { ...DefaultTheme.colors, background: 'white' },
  fonts:
    system === 'other'
      ? { regular: font('400'), medium: font('500'), bold: font('600'), heavy: font('700') }
      : DefaultTheme.fonts,
};

/** The name of the browser's tab. */
const documentTitle = { formatter: (options?: { title?: string }) => options?.title || 'Quorvel' };

setTabRoutes(
  Object.fromEntries(
    tabs.map(({ route, stack, first }) => [route, [...new Set([first, ...screensOf(stack).map(({ name }) => name)])]]),
  ),
);

/** The navigation container with the root stack: the signed-out screens, or the tabs with the screens that open above them. */
export function AppNavigator() {
  const isSignedIn = useAppSelector((state) => Boolean(state.user.profile) && state.ui.common.userReady);
  const screenViews = useScreenViews();
  useBrowserBack();
  return (
    <NavigationContainer {...screenViews} documentTitle={documentTitle} ref={navigationRef} theme={theme}>
      <AndroidKeyboardAvoider>
        <AboveSystemButtons>
          <Stack.Navigator screenOptions={stackDefaults} UNSTABLE_router={crossTabRouter as never}>
            {isSignedIn ? (
              // The two groups have different keys, so that no screen stays mounted across a sign-in or sign-out.
              <Stack.Group navigationKey="signed-in">
                <Stack.Screen component={MainTabs} name="Main" options={{ headerShown: false }} />
                <Stack.Screen name="Settings" options={{ headerShown: false }}>
                  {() => <StackScreens first="Settings" stack="settings" />}
                </Stack.Screen>
                {registrations('shared')}
              </Stack.Group>
            ) : (
              <Stack.Group navigationKey="signed-out">
                <Stack.Screen name="Auth" options={{ headerShown: false }}>
                  {() => <StackScreens first="IntroPage" stack="auth" />}
                </Stack.Screen>
              </Stack.Group>
            )}
          </Stack.Navigator>
        </AboveSystemButtons>
      </AndroidKeyboardAvoider>
    </NavigationContainer>
  );
}
