import * as AppManager from '@/services/AppManager';
import type { PageProps } from '../../page';
import { ClaimedShow } from './ClaimedShow';
import { ClaimFrame } from './ClaimFrame';

export function VerificationSentPage({ navigation, route }: PageProps<'VerificationSentPage'>) {
  const onGotItPressed = () => AppManager.goBackPage(3, navigation);
  return (
    <ClaimFrame>
      <ClaimedShow
        button={{ buttonText: 'Next', onNext: onGotItPressed }}
        heading="Podcast claimed!"
        show={route.params.podcastDetails}
        texts={['Your podcast has been claimed! ']}
      />
    </ClaimFrame>
  );
}
