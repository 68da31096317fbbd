namespace Game;

// The skills as a window, so that they can be taken away while I watch others.
public sealed class UIWnd_Skill : UIWndBase;
