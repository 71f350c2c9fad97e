import {files} from '@/platform/files';
import {simulatedFiles} from '@/platform/simulatedFiles';
import {openDatabase, removeDamagedDatabase, type SqliteDatabase} from '@/platform/sqlite';

const FOLDER = `${files.documentsFolder}/SQLite`;

const unexpected = (reason: string) => {
  throw new Error(reason);
};

const fail = () => {
  throw new Error('failed');
};

describe('a transaction', () => {
  let database: SqliteDatabase;
  const insert = (value: number) => database.run('INSERT INTO Numbers VALUES (?)', value);
  const stored = () => database.all<{value: number}>('SELECT * FROM Numbers').map(row => row.value);

  beforeEach(async () => {
    database = await openDatabase('numbers.db', unexpected);
    database.execute('DROP TABLE IF EXISTS Numbers; CREATE TABLE Numbers (value INTEGER) STRICT');
  });

  it('that fails leaves nothing, whatever joined it', () => {
    const work = () => {
      insert(1);
      database.transaction(() => insert(2));
      fail();
    };
    expect(() => database.transaction(work)).toThrow('failed');
    expect(stored()).toEqual([]);
  });

  it('goes on when an inner one fails', () => {
    database.transaction(() => {
      insert(1);
      expect(() =>
        database.transaction(() => {
          insert(2);
          fail();
        }),
      ).toThrow('failed');
      insert(3);
    });
    expect(stored()).toEqual([1, 3]);
  });

  it('that SQLite itself gave up takes no more changes, and the next one works', () => {
    const work = () => {
      insert(1);
      try {
        database.transaction(() => database.execute('ROLLBACK; SELECT missing'));
      } catch {
        // A caller that goes on without the part that failed.
      }
      insert(2);
    };
    expect(() => database.transaction(work)).toThrow('rolled back');
    database.transaction(() => insert(3));
    expect(stored()).toEqual([3]);
  });
});

test.each([
  ['cut off', (file: Uint8Array<ArrayBuffer>) => file.slice(0, 5000)],
  ['overwritten', () => new TextEncoder().encode('<html>Sign in to the hotel network</html>')],
])('a file that was %s is set aside, and a new one begins', async (_, damage) => {
  const fileName = `${_}.db`;
  const first = await openDatabase('sound.db', unexpected);
  first.execute('CREATE TABLE IF NOT EXISTS Texts (text TEXT)');
  first.run('INSERT INTO Texts VALUES (?)', 'a'.repeat(20_000));
  await new Promise(resolve => setTimeout(resolve));
  const damaged = damage(await simulatedFiles.read(`${FOLDER}/sound.db`));
  await simulatedFiles.write(`${FOLDER}/${fileName}`, damaged);

  const noteDamage = jest.fn();
  const database = await openDatabase(fileName, noteDamage);
  expect(noteDamage).toHaveBeenCalledTimes(1);
  expect(database.all('SELECT name FROM sqlite_schema')).toEqual([]);
  expect(await simulatedFiles.read(`${FOLDER}/damaged-${fileName}`)).toEqual(damaged);
  await removeDamagedDatabase(fileName);
  expect(await files.exists(`${FOLDER}/damaged-${fileName}`)).toBe(false);
});
