import { navigablePages } from '@/core/constants/places';
import type { RequestResult } from '@/core/requests/RequestResult';
import { dispatch } from '@/core/store';
import * as APIManager from '@/services/APIManager';
import * as AppManager from '@/services/AppManager';
import { getUserProfileData } from '@/state/user/UserActionCreators';
import { useSending } from '@/ui_kit/buttons/useSending';
import type { PageProps } from '../../page';
import { ClaimedShow } from './ClaimedShow';
import { ClaimFrame } from './ClaimFrame';

/** Shows the podcast picked in the directory, with a button to claim it. */
export function VerifyPodcastPage({ navigation, route }: PageProps<'VerifyPodcastPage'>) {
  const { podcastDetails, podcastVerificationSent } = route.params;
  const { isSending, send } = useSending();
  const goBack = () => AppManager.goBackPage(1, navigation);

  const claim = async (): Promise<RequestResult> => {
    const { itunesID } = podcastDetails;
    const outcome = await APIManager.claimPodcastWithoutVerification.ask(itunesID, null);
    if (!outcome.ok) return outcome;
    dispatch(getUserProfileData());
    podcastVerificationSent?.(true);
    return outcome;
  };

  // Sign-up has a step of its own that confirms the claim.
  const onClaimed = () =>
    podcastVerificationSent
      ? AppManager.goBackPage(2, navigation)
      : AppManager.openPage(navigablePages.verificationSent, { podcastDetails }, navigation);

  const onNext = () =>
    podcastDetails.itunesID
      ? send(claim, { onSent: onClaimed, failure: 'The podcast could not be claimed.' })
      : goBack();

  return (
    <ClaimFrame onBack={goBack}>
      <ClaimedShow
        button={{ buttonText: 'Claim podcast', loading: isSending, onNext }}
        show={podcastDetails}
        texts={[
          'If you claim this podcast, you will appear as a creator of this show.',
          'You can claim additional podcasts in your profile settings.',
        ]}
      />
    </ClaimFrame>
  );
}
