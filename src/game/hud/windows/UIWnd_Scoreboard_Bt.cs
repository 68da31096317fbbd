namespace Game;

// The button of the score board as a window, so that only modes with a board have it.
public sealed class UIWnd_Scoreboard_Bt : UIWndBase;
