/*
 * EnterPopUp derives the button's text, its visibility and the frame's topic from the type. The
 * object outlives level changes and closing only hides it, so it can be filled again, and
 * typePopup keeps the last type even while hidden.
 */
namespace Game;

// A message with one button. The type decides what the button says; what it does stands in the lobby.
public sealed partial class Pop_OneButton : Component
{
    public enum eType_pop
    {
        Message = 0,
        Quit = 1,
        Restart = 2,
        NetworkDisconnected = 3,
        RetryConnectLobbyServer = 4,
        NonButton = 5,      // stays until the game hides it
        Max = 6,
    }

    /// <summary>
    /// Indexed by the enum's value, so order and length must match the types below Max: Restart, 2,
    /// gets 323.
    /// </summary>
    static readonly int[] buttonTexts = [428, 522, 323, 323, 323, 428];

    [Stored] public Label uiMessage, uiMessageBB;
    [Stored] public Label Button;
    [Stored] MessageFrame frame;

    public eType_pop typePopup = eType_pop.Max;

    protected override void Created() => Object.KeepAcrossLevels();

    public void EnterPopUp(eType_pop t, string msg)
    {
        Ad_Banner.HideShown();
        typePopup = t;
        Button.Text = t is >= 0 and < eType_pop.Max ? Text(buttonTexts[(int)t]) : "팝업 종류 오류";
        Button.Object.Parent!.Active = t != eType_pop.NonButton;
        // Before frame.Show, because the frame measures whichever label is active to set the
        // height of its box.
        MessageLabels.Show(msg, MessageLabels.HasColours(msg), uiMessage, uiMessageBB);
        frame.Show(About(t));
        Object.Active = true;
    }

    static Topic About(eType_pop t) => t switch
    {
        eType_pop.Quit => new(Text(10110), "Sign/BrokenShield", "Cell_Ember"),
        eType_pop.Restart => Topic.Of(22902, "Sign/Reload"),
        eType_pop.NetworkDisconnected or eType_pop.RetryConnectLobbyServer => Topic.Of(10111, "Sign/Signal"),
        _ => Topic.Of(25065, "Sign/Bell"),
    };

    public void ClosePopup() => Object.Active = false;

    public void RestartAppForAOS() => App.Restart();
}
