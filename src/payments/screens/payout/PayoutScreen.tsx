import { navigate } from '@/foundation/navigation/service';
import { PayoutIntro } from './PayoutIntro';

export default function PayoutScreen() {
  return <PayoutIntro onContinue={() => navigate('AddPayout')} />;
}
