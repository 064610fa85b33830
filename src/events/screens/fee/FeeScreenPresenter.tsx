import type { ReactNode } from 'react';
import { FormPage } from '../../components/FormPage';
import { CardSection, type CardSectionProps, CashSection, SettingSection, type SettingSectionProps } from './sections';

interface FeeScreenPresenterProps extends CardSectionProps, SettingSectionProps {
  dialog: ReactNode;
}

export function FeeScreenPresenter({ onFlipCard, onMakeFree, dialog, ...card }: FeeScreenPresenterProps) {
  const { form, change } = card;
  return (
    <FormPage>
      {form.allowCard ? <CardSection {...card} /> : null}
      <CashSection change={change} form={form} />
      <SettingSection allowCard={form.allowCard} onFlipCard={onFlipCard} onMakeFree={onMakeFree} />
      {dialog}
    </FormPage>
  );
}
