/*
 * Catches an error thrown while its children render, reports it, and shows ScreenFailure in their
 * place until a retry clears the flag and renders the children again.
 */
import { Component, type ReactNode } from 'react';
import { ErrorReporter } from '@/foundation/reporting/error-reporter';
import { ScreenFailure } from './ScreenFailure';

/** Keeps a screen that fails from taking the app down with it. */
export class ScreenBoundary extends Component<
  { needsBackButton: boolean; children: ReactNode },
  { hasFailed: boolean }
> {
  override state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override componentDidCatch(error: unknown) {
    ErrorReporter.captureException(error);
  }

  /**
   * An arrow function keeps its binding to the instance when ScreenFailure calls it as a plain
   * callback.
   */
  private retry = () => this.setState({ hasFailed: false });

  override render() {
    const { needsBackButton, children } = this.props;
    return this.state.hasFailed ? <ScreenFailure needsBackButton={needsBackButton} retry={this.retry} /> : children;
  }
}
