import type { ReactNode } from 'react';
import { FormPage } from '../../components/FormPage';
import { CardSection, type CardSectionProps, CashSection, SettingSection, type SettingSectionProps } from './sections';

interface FeeScreenPresenterProps extends CardSectionProps, SettingSectionProps {
  dialog: ReactNode;
}

export function FeeScreenPresenter({ onToggleCard, onMakeFree, dialog, ...card }: FeeScreenPresenterProps) {
  const { form, change } = card;
  return (
    <FormPage>
      {form.allowCard ? <CardSection {...card} /> : null}
      <CashSection change={change} form={form} />
      <SettingSection allowCard={form.allowCard} onToggleCard={onToggleCard} onMakeFree={onMakeFree} />
      {dialog}
    </FormPage>
  );
}
