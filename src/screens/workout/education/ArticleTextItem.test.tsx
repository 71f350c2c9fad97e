import {render, screen} from '@testing-library/react-native';
import {ArticleTextItem} from './ArticleTextItem';

test('each web address in an article is a link of its own, without the end of its sentence', async () => {
  const text = 'See https://www.example.org. More (https://www.example.org/back)?';
  await render(<ArticleTextItem listItem={{text}} />);
  expect(screen.getByText('https://www.example.org')).toBeTruthy();
  expect(screen.getByText('https://www.example.org/back')).toBeTruthy();
});
