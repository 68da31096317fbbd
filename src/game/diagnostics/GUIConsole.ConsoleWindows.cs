/*
 * Draws one window of coloured log lines and the button that opens and closes it. OnConsole passes
 * the given body to Tools.Window, and DrawBody lays out the lines with the controls below them.
 * Lines are read from the public Logs list, and setting Refresh makes the next drawing scroll to
 * the end.
 */
using System.Numerics;

namespace Game;

public sealed partial class GUIConsole
{
    // A window of log lines, with the tab that shows it.
    public sealed class ConsoleWindows(string content, Area place, Action<int> body)
    {
        const float TitleHeight = 20, Controls = 34, Small = 14;

        public readonly string Content = content;
        public readonly int ID = IdOf(content);
        public readonly string Title = content == "" ? "[Console]" : content;
        public readonly List<Log> Logs = [];
        public Area WindowRect = place;
        public Vector2 ScrollPosition;
        public bool Visible, Collapse, Refresh, DragHold;
        float _height;      // of all lines

        /// <summary>
        /// The mask clears the sign bit, so the number is never negative. String hashes differ from
        /// one run of the program to the next, so it must not be stored.
        /// </summary>
        public static int IdOf(string content) => content.GetHashCode() & int.MaxValue;

        public void OnConsole()
        {
            Tools.FontSize = Small;
            if (Visible) WindowRect = Tools.Window(ID, WindowRect, body, Title);
            if (Tools.Button($"{Title} : {(Visible ? "OFF" : "ON")}")) Visible = !Visible;
        }

        public void DrawBody(float size, Dictionary<LogKind, Color> colours)
        {
            // A window 300 high leaves 238 for the lines.
            float width = WindowRect.W - 16, lines = WindowRect.H - TitleHeight - Controls - 8;
            if (Refresh) ScrollPosition.Y = float.MaxValue;
            // Cleared at once, or the user could not scroll back up.
            Refresh = false;
            // The height of all lines is known only after they are drawn, so this uses the one
            // measured in the previous drawing.
            ScrollPosition = Tools.BeginScroll(new(0, 0, width, lines), ScrollPosition, _height);
            Tools.FontSize = size;
            for (int i = 0; i < Logs.Count; i++)
            {
                // Only neighbours are compared: A, A, B, A shows as A, B, A.
                if (Collapse && i > 0 && Logs[i].mMessage == Logs[i - 1].mMessage) continue;
                Tools.Colour = colours[Logs[i].mType];
                Tools.Label(Logs[i].mMessage);
            }
            Tools.Colour = Color.White;
            _height = Tools.EndScroll();
            Tools.FontSize = Small;
            Tools.BeginArea(new(0, lines + 4, width, Controls));
            Tools.BeginRow();
            if (Tools.Button("Clear")) Logs.Clear();
            Collapse = Tools.Toggle(Collapse, " Hide repeat messages");
            Tools.EndRow();
            Tools.EndArea();
            if (!DragHold) Tools.DragHandle(new(0, 0, WindowRect.W, TitleHeight));
        }
    }
}
