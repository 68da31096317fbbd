namespace Game;

// A newcomer reads one new line in ten seconds, wherever it stands. Between two of them signs and lit keys tell him what is best.
public sealed partial class GameUI
{
    const float LinePause = 10;

    string? lineRead;
    float lineBegan = float.NegativeInfinity, lineSeen = float.NegativeInfinity;

    // Asked in each frame in which it is to be shown. What he has just read may come back.
    bool MayRead(string line)
    {
        const float Flicker = 1;        // seconds
        bool isOn = line == lineRead && Clock.Now < lineSeen + Flicker, isDue = Clock.Now >= lineBegan + LinePause;
        if (line != lineRead && !isDue) return false;
        if (!isOn) lineBegan = Clock.Now;
        (lineRead, lineSeen) = (line, Clock.Now);
        return true;
    }

    // Of what is never held back: the next has to wait all the same.
    void NoteLine(string line)
    {
        if (line != lineRead) lineBegan = Clock.Now;
        (lineRead, lineSeen) = (line, Clock.Now);
    }

    // Where he is in danger at this moment: that comes before all but what decides the match.
    bool IsWarned => objWayMark.Active && wayWords is BehindYouText or OpenText or UnsafeText or HurtText or OtherSideText
        || objBeside.Active && objBeside.Find("Plate")!.Active;

    // Somebody defuses the bomb, and no line tells him yet how to stop that.
    bool IsAlarmed => GetUIWnd(eUIWndType.DemModeCountdown) is UIWnd_DemModeCountdown { alarm.ActiveInTree: true } && said is not { Name: "StopHelp" };

    // Of all that a fighter could read the most urgent stays, and the others keep their signs. They are asked anew in each frame.
    void KeepOneLine()
    {
        if (MySoldier == null || MySoldier.IsDead()) return;
        var fuse = GetUIWnd(eUIWndType.DemModeCountdown) as UIWnd_DemModeCountdown;
        bool isTaken = controller.IsRefusing || controller.uiBomb_Bt.IsWarning || objFoe.Active && foeWords.Active || uiNews.IsRead
            || GetUIWnd(eUIWndType.SimpleNotice) is UIWnd_SimpleNotice { IsRead: true };
        if (fuse != null) Keep(fuse.alarm);
        Keep(objShootHelp);
        Keep(objBeside.Find("Plate")!);
        Keep(objWayMark.Find("Plate")!);
        Keep(objPeril.Find("Plate")!);
        Keep(objDrum.Find("Plate")!);
        if (fuse != null) Keep(fuse.order);

        void Keep(SceneObject line)
        {
            if (!line.ActiveInTree) return;
            line.Active = !isTaken;
            isTaken = true;
        }
    }

    // A new life begins with nothing said.
    public void ReadAnew() => lineBegan = behindSaidAt = float.NegativeInfinity;
}
