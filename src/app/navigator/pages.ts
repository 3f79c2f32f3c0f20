// The page of every route. None of these modules runs before its page is opened: see babel.config.js.
export { EpisodeDetailsPage } from '@/screens/episode/EpisodeDetailsPage';
export { TabControllerPage } from '@/screens/home/TabControllerPage';
export { PodcastDetailsPage } from '@/screens/podcast/PodcastDetailsPage';
export { CreateProfilePage } from '@/screens/signIn/CreateProfilePage';
export { ForgotPasswordPage } from '@/screens/signIn/ForgotPasswordPage';
export { GroupWelcomePage } from '@/screens/signIn/GroupWelcomePage';
export { InstructionsSent } from '@/screens/signIn/InstructionsSent';
export { IntroductionPage } from '@/screens/signIn/IntroductionPage';
export { Legal } from '@/screens/signIn/Legal';
export { NotificationsCheckPage } from '@/screens/signIn/NotificationsCheckPage';
export { SignIn } from '@/screens/signIn/SignIn';
export { UserWelcomePage } from '@/screens/signIn/UserWelcomePage';
export { SplashPage } from '../SplashPage';
