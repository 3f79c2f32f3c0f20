// Browsers avoid the on-screen keyboard by themselves, so these components do nothing about it.
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { AboveKeyboardProps, FieldScrollProps, OnKeyboardProps } from './types';

export const KeyboardProvider = ({ children }: { children: ReactNode }) => children;

export const AboveKeyboard = ({ children }: AboveKeyboardProps) => (
  <View style={styles.all}>{children}</View>
);

export const FieldScroll = ({ room: _, ...scroll }: FieldScrollProps) => <ScrollView {...scroll} />;

export const OnKeyboard = ({ children }: OnKeyboardProps) => children;

export const isWriting = () => document.activeElement?.matches('input, textarea') ?? false;

const styles = StyleSheet.create({ all: { flex: 1 } });
