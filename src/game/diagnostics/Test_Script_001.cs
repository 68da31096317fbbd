/*
 * Draws a column of buttons that open and close the pop-ups of GlobalUI.uiwebview or open a page
 * from the settings, and stays alive across levels. While there is no uiwebview, the pop-up
 * buttons do nothing.
 */
namespace Game;

// Buttons that open the game's web pages.
public sealed class Test_Script_001 : Component
{
    const int Left = 50, Width = 150, Height = 50;

    static string Picture => Settings.Get("TestPicture");

    protected override void Started() => Object.KeepAcrossLevels();

    protected override void DrawTools()
    {
        var pages = GlobalUI.uiwebview;
        Button(0, "갱신");
        if (Button(1, "m_Bt_termsRect")) pages?.pop_terms.EnterPopUp();
        if (Button(2, "m_Bt_m_termsExitRect")) pages?.pop_terms.ClosePopUp();
        if (Button(3, "m_Bt_EventRect")) pages?.pop_event.EnterPopUp([Picture], [Picture]);
        if (Button(4, "m_Bt_EventExitRect")) pages?.pop_event.ClosePopUp();
        if (Button(5, "m_Bt_OpenWebPageRect")) App.OpenPage(Settings.Get("TestPage"));
        Button(6, "m_Bt_Exit");
    }

    /// <summary>
    /// Row 0 starts at 50 and row 6 at 350, so one height stays free above.
    /// </summary>
    static bool Button(int row, string text) => Tools.Button(new(Left, Height * (row + 1), Width, Height), text);
}
