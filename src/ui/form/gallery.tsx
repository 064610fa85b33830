import { configureStore } from '@reduxjs/toolkit';
import { View } from 'react-native';
import { Provider } from 'react-redux';
import type { Sample } from '@/ui/gallery/sample';
import { CustomInput } from '@/ui/inputs/CustomInput';
import { TextBody } from '@/ui/text/texts';
import { useForm } from './use-form';

const store = configureStore({ reducer: (state = {}) => state });

function Form() {
  const form = useForm({
    start: { name: '', city: 'Los Angeles' },
    check: ({ name }) => ({ name: name ? undefined : 'Tell us your name.' }),
    send: () => new Promise((resolve) => setTimeout(resolve, 1000)),
  });
  return (
    <View style={{ paddingHorizontal: 24, gap: 8 }}>
      <CustomInput title="Name" {...form.text('name')} />
      <CustomInput title="City" {...form.text('city')} />
      <TextBody color="link" onPress={form.submit}>
        {form.isSending ? 'Sending…' : 'Send'}
      </TextBody>
    </View>
  );
}

export const samples: Sample[] = [
  {
    title: 'A form that checks its fields when it is sent',
    draw: () => (
      <Provider store={store}>
        <Form />
      </Provider>
    ),
  },
];
