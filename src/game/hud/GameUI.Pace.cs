using System.Numerics;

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

    // How much something presses: a lesson or the match's goal; why his shots do nothing; what he has just pressed in vain.
    enum Presses { Little, Some, Much }

    Presses hintPresses;
    int hintLine;

    void Hint(string words, float seconds, Presses presses)
    {
        UIWnd_ShowSimpleNotice(true, words, seconds);
        (hintPresses, hintLine) = (presses, NumberOfNotice);
    }

    // A hint and what to do next are never read together: the one that presses more ends or hides the other.
    void KeepOneHint(UIWnd_SimpleNotice notice)
    {
        bool isHint = notice.Number == hintLine;
        if (isHint && notice.IsVisible() && hintPresses < WhatToDoPresses)
        {
            ForgetHelp(isReplaced: true);
            notice.SetVisible(false);
        }
        notice.TakePlaceOf(isHint && objNext.Active ? objNext : null);
        notice.Place();
        FadeLine(isHint && notice.IsRead);
    }

    // Whoever hits sees that he does the right thing; the badly hurt always read the line, or they would not know whether to duck.
    void FadeLine(bool isReplaced)
    {
        const float Lasts = .5f, Fading = .2f;          // seconds: since his last hit; until it is gone
        var line = objNext.Get<Panel>()!;
        bool isObeyed = !Plight.IsBadlyHurt && next.What == Todo.Shoot && InPlainView is var foe && foe != null && MySoldier is CharacterHuman { eActionState: EActionState.Fire };
        if (isObeyed && DynamicUI.instance!.HasNumberOf(InPlainView!)) hitAt = Clock.Now;
        line.Alpha = isReplaced || IsLearnt(next) && !IsStuck && !Plight.IsBadlyHurt ? 0
            : isObeyed && Clock.Now < hitAt + Lasts ? MathF.Max(0, line.Alpha - Clock.Delta / Fading) : 1;
    }

    float hitAt = float.NegativeInfinity;

    Presses WhatToDoPresses => !objNext.Active || IsRest(next.What) ? Presses.Little
        : Advice is Advice.Shoot or Advice.Run or Advice.Throw or Advice.Reload or Advice.ChangeWeapon && Plight is { Plan: Lead.Plans.Fight, IsBadlyHurt: false } ? Presses.Some
        : Presses.Much;

    // He has nothing to do.
    static bool IsRest(Todo what) => what is Todo.RunsToCover or Todo.RunsToAid or Todo.AwaitRound or Todo.AwaitHim or Todo.AwaitHurt
        or Todo.AwaitEnd or Todo.Changes or Todo.Loads or Todo.FoeDown or >= Todo.AwaitNear and <= Todo.LookRound;

    // Somebody defuses the bomb, or he hears one plant.
    bool IsAlarmed => GetUIWnd(eUIWndType.DemModeCountdown) is UIWnd_DemModeCountdown { alarm.ActiveInTree: true }
        || Util.GetGameMode<DemolitionMode>() is var mode && mode != null && mode.HearsPlanter;

    // Below the clock the most urgent line stays. They are asked anew in each frame.
    void KeepOneLine()
    {
        const float BelowFuse = -38, BelowLine = -84;
        if (MySoldier == null || MySoldier.IsDead() || GetUIWnd(eUIWndType.DemModeCountdown) is not UIWnd_DemModeCountdown fuse) return;
        bool isTaken = controller.IsRefusing || controller.uiBomb_Bt.IsWarning || uiNews.IsRead || GetUIWnd(eUIWndType.SimpleNotice) is UIWnd_SimpleNotice { IsRead: true };
        fuse.alarm.LocalPosition = Vector3.UnitY * (objNext.Active ? BelowLine : BelowFuse);
        Keep(fuse.alarm);
        isTaken |= objNext.Active;       // which tells a newcomer his task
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
