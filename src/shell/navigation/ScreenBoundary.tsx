import { Component, type ReactNode } from 'react';
import { ErrorReporter } from '@/foundation/reporting/error-reporter';
import { FailedNotice } from '@/ui/page/Notice';

/** Keeps a screen that fails from taking the app down with it. */
export class ScreenBoundary extends Component<{ children: ReactNode }, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override componentDidCatch(error: unknown) {
    ErrorReporter.captureException(error);
  }

  private retry = () => this.setState({ hasFailed: false });

  override render() {
    return this.state.hasFailed ? <FailedNotice retry={this.retry} /> : this.props.children;
  }
}
