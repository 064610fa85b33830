import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { API_URL } from '@/foundation/settings';
import type { Sample } from '@/ui/gallery/sample';
import { Icon } from '@/ui/icons/Icon';
import WebBrowserScreen from '@/ui/web-view/WebBrowserScreen';
import { AvatarHeader } from './AvatarHeader';
import { CustomNavHeader } from './CustomNavHeader';
import { HeaderBackButton } from './HeaderBackButton';
import { HeaderBackButtonClearStorage } from './HeaderBackButtonClearStorage';
import { HeaderMarkAsReadButton } from './HeaderMarkAsReadButton';
import { HeaderPopupCloseButton } from './HeaderPopupCloseButton';
import { HeaderSaveButton } from './HeaderSaveButton';
import { HeaderSettingsButton } from './HeaderSettingsButton';
import { HeaderTitle } from './HeaderTitle';
import { OnlyHeaderBackButton } from './OnlyHeaderBackButton';
import { SwitchNav, type SwitchNavProps } from './SwitchNav';

const Bar = ({ dark = false, children }: { dark?: boolean; children: ReactNode }) => (
  <View
    style={{
      flexDirection: 'row',
      justifyContent: 'space-between',
      alignItems: 'center',
      height: 56,
      paddingHorizontal: 24,
      backgroundColor: dark ? ColorSet.gray2 : ColorSet.white,
    }}
  >
    {children}
  </View>
);

const enabled = { params: { disabled: false } };

function Tabs({ labels, ...props }: { labels: string[] } & Partial<SwitchNavProps<string>>) {
  const [active, setActive] = useState(labels[0] ?? '');
  const items = labels.map((label) => ({ label, value: label }));
  return (
    <View style={{ paddingBottom: 24 }}>
      <SwitchNav {...props} active={active} items={items} onChange={setActive} />
    </View>
  );
}

export const samples: Sample[] = [
  {
    title: 'Back, title, save (disabled, enabled, icon)',
    draw: () => (
      <>
        <Bar>
          <HeaderBackButton />
          <HeaderTitle title="Edit profile" />
          <HeaderSaveButton route={{}} />
        </Bar>
        <Bar>
          <HeaderBackButton type="cross" />
          <HeaderTitle subtitle="Event Comments" title="Sunday pickup" />
          <HeaderSaveButton route={enabled} text="Post" />
        </Bar>
        <Bar>
          <HeaderBackButton text="12" />
          <HeaderSaveButton
            icon={<Icon name="iconFilledGray2NavigationMorethreedot" size={19} />}
            route={enabled}
            text="Info"
          />
        </Bar>
        <Bar dark>
          <HeaderBackButton theme="white" />
          <HeaderBackButton theme="white" type="cross" />
        </Bar>
      </>
    ),
  },
  {
    title: 'Mark as read, settings, close',
    draw: () => (
      <Bar>
        <HeaderMarkAsReadButton />
        <HeaderSettingsButton />
        <HeaderPopupCloseButton />
      </Bar>
    ),
  },
  {
    title: 'SwitchNav',
    draw: () => (
      <>
        <Tabs labels={['Upcoming', 'Past']} />
        <Tabs color="secondary9" fullWidth labels={['Events', 'Groups', 'Training']} withBorder withShadow={false} />
        <Tabs flexEqually={false} labels={['Soccer', 'Grass', 'Hardground', 'Sand', 'Wood']} />
      </>
    ),
  },
  {
    title: 'WebBrowserScreen',
    draw: () => (
      <View style={{ height: 300 }}>
        <WebBrowserScreen navigation={{ setParams: () => undefined }} route={{ params: { uri: `${API_URL}/terms` } }} />
      </View>
    ),
  },
  { title: 'AvatarHeader', draw: () => <AvatarHeader onPressPhoto={() => undefined} title="Home" withBorder /> },
  {
    title: 'CustomNavHeader',
    draw: () => (
      <View style={{ height: 90 }}>
        <CustomNavHeader
          absoluteHeader
          name="Silver Lake Sunday Kickers and Friends"
          onSharePress={() => undefined}
          showMenuButton
        />
      </View>
    ),
  },
  {
    title: 'OnlyHeaderBackButton; HeaderBackButtonClearStorage, whose press signs this device out',
    draw: () => (
      <View style={{ flexDirection: 'row', alignItems: 'center', paddingHorizontal: 24 }}>
        <OnlyHeaderBackButton />
        <HeaderBackButtonClearStorage />
        <HeaderBackButtonClearStorage type="cross" />
      </View>
    ),
  },
];
