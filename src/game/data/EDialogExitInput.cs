namespace Game;

// How a line of a dialog ends.
public enum EDialogExitInput
{
    TouchStyle = 0,
    ButtonStyle = 1,
    AutoExitStyle = 2,
}
