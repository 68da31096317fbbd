/*
 * Draws a column of buttons that switch parts of the game on and off; the state itself stays in
 * Resources, and only the folding of the list is kept here.
 */
namespace Game;

public sealed partial class GUIConsole
{
    // Turns parts of the game off, to see what they cost. For the developers' own builds.
    sealed class ToggleEnableWindow
    {
        const int ToggleEnableCount = 7, BtnWidth = 150;

        readonly int BtnLeft = Math.Min(Screen.Width, 1280) - BtnWidth;
        bool Visible;

        public ToggleEnableWindow()
        {
            if (Util.IsDevelop()) Resources.InitToggleEnable();
        }

        public void Draw()
        {
            if (!Util.IsDevelop() || !Resources.ShowActiveGUI) return;
            // The label names what a click will do, not how things stand.
            if (Tools.Button(new(BtnLeft, 0, BtnWidth, 40), "[Active] : " + (Visible ? "OFF" : "ON"))) Visible = !Visible;
            // Row 0 sits at y = 50, row 6 at 350.
            for (int i = 0; Visible && i < ToggleEnableCount; i++)
            {
                var part = (ResourceManager.EToggleEnable)i;
                if (Tools.Button(new(BtnLeft, 50 + 50 * i, BtnWidth, 40), $"{part} ({(Resources.IsToggleEnable(part) ? "On" : "Off")})")) Resources.ToggleEnableObject(part);
            }
        }
    }
}
