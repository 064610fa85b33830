export { setAppBadge as setBadge } from '@/platform/app-badge';
