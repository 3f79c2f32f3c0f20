import { Alert, AppState, type AppStateStatus } from 'react-native';
import { alerts } from '.';

/** The system's alerts, the latest last. */
const opened = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
const titles = () => opened.mock.calls.map(([title]) => title);
const pressOk = () => opened.mock.lastCall?.[2]?.[0]?.onPress?.();

const watched = jest.spyOn(AppState, 'addEventListener');
function enter(state: AppStateStatus): void {
  AppState.currentState = state;
  for (const [, listener] of watched.mock.calls) (listener as (state: string) => void)(state);
}

test('an alert that Android closes with its activity returns, and the next one waits for its answer', () => {
  const answer = jest.fn();
  const next = { title: 'Next', message: '', buttons: [] };
  enter('active');
  alerts.show({ title: 'Stay?', message: '', buttons: [{ text: 'Ok', onPress: answer }] });
  alerts.show(next);

  enter('background');
  opened.mock.lastCall?.[3]?.onDismiss?.();
  expect(titles()).toEqual(['Stay?']);
  enter('active');
  expect(titles()).toEqual(['Stay?', 'Stay?']);

  pressOk();
  expect(answer).toHaveBeenCalledTimes(1);
  expect(titles()).toEqual(['Stay?', 'Stay?', 'Next']);
});
