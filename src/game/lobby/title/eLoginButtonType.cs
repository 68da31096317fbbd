namespace Game;

// What the title offers: a single start button, or the ways to log in.
public enum eLoginButtonType
{
    noButton = 0,
    useKakao = 1,
    usePlatform = 2,
}
