export { TextInput, type TextInputProps } from 'react-native';
