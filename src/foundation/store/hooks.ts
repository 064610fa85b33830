/*
 * Binds the react-redux hooks to `RootState` and `Action`, so that components get typed state and
 * dispatch.
 */
import { type TypedUseSelectorHook, useDispatch, useSelector } from 'react-redux';
import type { Dispatch } from 'redux';
import type { Action } from './actions';
import type { RootState } from './state';

export const useAppSelector: TypedUseSelectorHook<RootState> = useSelector;
export const useAppDispatch = () => useDispatch<Dispatch<Action>>();
