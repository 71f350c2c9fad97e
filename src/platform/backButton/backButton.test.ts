import {backButton} from '@/platform/backButton';
import {simulatedPhone} from '@/platform/simulatedPhone';

test('the newest handler that wants the press keeps it from the others', () => {
  const asked: string[] = [];
  const answer = (name: string, isDone: boolean) => () => {
    asked.push(name);
    return isDone;
  };
  const press = () => {
    simulatedPhone.pressBack();
    return asked.splice(0);
  };
  backButton.subscribe(answer('app', true));
  const leavePage = backButton.subscribe(answer('page', true));
  backButton.subscribe(answer('picture', false));

  expect(press()).toEqual(['picture', 'page']);
  leavePage();
  expect(press()).toEqual(['picture', 'app']);
});
