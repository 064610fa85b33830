export { FlatList, type FlatListProps } from 'react-native';
