/** What the user does with the controls of a video. */
export enum ControllerCommand {
  PLAY_PAUSE = 'PLAY_PAUSE',
  CLOSE = 'CLOSE',
  SEEKING_START = 'SEEKING_START',
  SEEKING_FINISH = 'SEEKING_FINISH',
  SCREEN_TOUCH = 'SCREEN_TOUCH',
}
