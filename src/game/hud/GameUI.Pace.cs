namespace Game;

// Of lessons, and of why his shots do nothing, a newcomer reads a new one in ten seconds.
public sealed partial class GameUI
{
    const float LinePause = 10;

    string? lineRead;
    float lineBegan = float.NegativeInfinity;

    bool MayRead(string line)
    {
        if (line != lineRead && Clock.Now < lineBegan + LinePause) return false;
        NoteLine(line);
        return true;
    }

    // Of what is never held back: the next has to wait all the same.
    void NoteLine(string line) => (lineRead, lineBegan) = (line, Clock.Now);

    // Somebody defuses the bomb, or he hears one plant.
    bool IsAlarmed => GetUIWnd(eUIWndType.DemModeCountdown) is UIWnd_DemModeCountdown { alarm.ActiveInTree: true }
        || Util.GetGameMode<DemolitionMode>() is var mode && mode != null && mode.HearsPlanter;

    // Below the clock the most urgent line stays. They are asked anew in each frame.
    void KeepOneLine()
    {
        if (MySoldier == null || MySoldier.IsDead() || GetUIWnd(eUIWndType.DemModeCountdown) is not UIWnd_DemModeCountdown fuse) return;
        bool isTaken = controller.IsRefusing || controller.uiBomb_Bt.IsWarning || uiNews.IsRead || GetUIWnd(eUIWndType.SimpleNotice) is UIWnd_SimpleNotice { IsRead: true };
        Keep(fuse.alarm);
        Keep(fuse.order);

        void Keep(SceneObject line)
        {
            if (!line.ActiveInTree) return;
            line.Active = !isTaken;
            isTaken = true;
        }
    }

    // A new life begins with nothing said.
    public void ReadAnew() => lineBegan = float.NegativeInfinity;
}
