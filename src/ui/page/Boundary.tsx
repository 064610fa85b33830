import { Component, type ReactNode } from 'react';
import { reportUncaught } from '@/foundation/reporting/faults';

interface BoundaryProps {
  /** What the children draw. If they have failed, they are tried again once this is another one. */
  subject: unknown;
  /** Stands in their place after a failure. */
  fallback?: ReactNode;
  children: ReactNode;
}

interface BoundaryState {
  subject?: unknown;
  hasFailed: boolean;
}

/** Keeps a part of a screen that can't be drawn from taking the rest along. It is reported once. */
export class Boundary extends Component<BoundaryProps, BoundaryState> {
  override state: BoundaryState = { hasFailed: false };
  private isReported = false;

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  static getDerivedStateFromProps({ subject }: BoundaryProps, state: BoundaryState) {
    return subject === state.subject ? null : { subject, hasFailed: false };
  }

  override componentDidCatch(error: unknown) {
    if (!this.isReported) reportUncaught(error);
    this.isReported = true;
  }

  override render() {
    const { fallback, children } = this.props;
    return this.state.hasFailed ? fallback : children;
  }
}
