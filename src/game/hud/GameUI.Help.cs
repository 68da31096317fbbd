using System.Numerics;
using static Game.InView;

namespace Game;

// A lesson that a player reads once on this device, when he first needs it and can follow it. What he is to do this moment the line below the clock says.
public sealed partial class GameUI
{
    const float HelpSeconds = 7, BriefSeconds = 2.5f, TimeToRead = 4, HelpPause = 12;
    const float HelpLook = .2f;                             // seconds between two looks whether one is due

    // `Points`: it speaks of a mark, and goes with it. `Times`: in so many matches or moments it is said.
    // `Soon`: its occasion is rare, so it does not wait its turn. `IsBrief`: once a match.
    // `InActs`: also where a script leads the player. `Answers`: what his hand does at this moment: it waits for no other.
    sealed record Help(string Name, Func<GameUI, CharacterHuman, bool> IsDue, Func<CharacterHuman, string> Words,
        bool Points = false, int Times = 1, bool Soon = false, bool IsBrief = false, bool InActs = false, bool Answers = false,
        Presses Presses = Presses.Little);

    static readonly Help[] helps =
    [
        new("PutBackHelp", (_, me) => me.AimsThrow && ThrowFault(me) == ThrowFaults.None && !Device.Current.Handheld, _ => Text(29118),
            Points: true, Times: 2, Soon: true, Answers: true, Presses: Presses.Some),
        new("LetGoHelp", (_, me) => Util.IsSinglePlay() && HoldsItsFire(me), _ => Text(28876), Soon: true, InActs: true, Answers: true),
        new("GunSkillHelp", (hud, me) => hud.uiGunSkillSlot.skillReady.Active && GunSkillOf(me) != null
            && hud.MayUseGunSkill(me),
            TellGunSkill, Points: true, Soon: true, Presses: Presses.Some),
        new("GunSkillAgainHelp", (hud, me) => hud.uiGunSkillSlot.btn_Normal.Enabled && GunSkillOf(me) != null && Preferences.Get(GunSkillUsed) < TimesToLearn
            && hud.MayUseGunSkill(me), TellGunSkill, Points: true, Times: 9, Soon: true,
            IsBrief: true, Presses: Presses.Some),
        new("FightBoxHelp", (_, me) => IsByFightBox(me), _ => Text(28960), Soon: true),
        new("SeenHelp", (hud, _) => hud.objUncovered.Active && hud.Advice is not (Advice.Shoot or Advice.Watch),
            _ => Text(28969), Points: true, Soon: true),
        new("SparedHelp", (hud, _) => Clock.Now < hud.sparedUntil, _ => Text(29062), Soon: true, Presses: Presses.Some),
        new("AloneHelp", (hud, me) => hud.objNearest.Active && !hud.ShowsWay && !me.IsMoving(), _ => Text(28508), Points: true),
    ];

    public const string GunSkillUsed = "GunSkillUsed", GrenadeThrown = "GrenadeThrown", HasHit = "HasHit";

    const int TimesToLearn = 3;

    static string TellGunSkill(CharacterHuman me) => Text(Device.Current.Handheld ? 9193 : 9192, GunSkillOf(me)!.strDescription);

    public void NoteGunSkill()
    {
        if (Preferences.Get(GunSkillUsed) < TimesToLearn) CountSaying(GunSkillUsed);
    }

    readonly List<Help> unread = [];
    float nextHelpLook, nextHelp;       // one after the other, and not all in the first fight
    Help? said;             // it goes early when its reason does
    float saidAt;

    public static ovSkillInfo? GunSkillOf(CharacterHuman me) => me.skillManager.GetSkillByIndex(ovSkillManager.GunSkillIndex);

    // A box with a question mark before him, which he could run through.
    static bool IsByFightBox(CharacterHuman me)
    {
        const float Near = 16;          // metres
        foreach (var box in GameItemBox.Lying)
            if (!box.Heals && Vector3.Distance(box.position, me.position) < Near && IsBeforeMe(box.position)) return true;
        return false;
    }

    // None where it would be wasted.
    static int? SlotOfKit(CharacterHuman me)
    {
        const int Slots = 2;
        for (int slot = 0; slot < Slots && Lead.IsHurt(me); slot++)
            if (me.skillManager.GetSkillByIndex(slot) is ovSkillHealing { isUsable: true }) return slot;
        return null;
    }

    public static bool Knows(string help) => Preferences.Get(help) != 0;

    public static void Learn(string help)
    {
        if (!Knows(help)) CountSaying(help);
    }

    static void CountSaying(string help)
    {
        Preferences.Set(help, Preferences.Get(help) + 1);
        Preferences.Save();
    }

    float sparedUntil = float.NegativeInfinity;

    // A barrel of his own side has burst beside him, and he wonders why he lives.
    public void NoteSpared() => sparedUntil = Clock.Now + TimeToRead;

    // As if he had read and done all of it in his first matches.
    public static void LearnAll()
    {
        foreach (var help in helps) Preferences.Set(help.Name, help.Times);
        foreach (string skill in (ReadOnlySpan<string>)[HasHit, GunSkillUsed, GrenadeThrown, KeysMastered])
            Preferences.Set(skill, TimesToLearn);
        Preferences.Save();
        if (instance != null) instance.unread.Clear();
    }

    void InitHelp() => unread.AddRange(Array.FindAll(helps, static help => Preferences.Get(help.Name) < help.Times));

    // With the banner at the start.
    void TellGoal()
    {
        const float Seconds = 3.5f;
        const int TeamText = 28764, AloneText = 28765;
        if (KnowsTheGame || Util.GetGameMode<VersusMode>() is not VersusMode mode) return;
        Hint(Text(Util.IsTeamPlay() ? TeamText : AloneText, mode.GoalScore), Seconds, Presses.Little);
    }

    // Of what he has just pressed. It does not take the place of what decides the match.
    public void ShowRefusal(string words)
    {
        const float Seconds = 1.5f;
        if (GetUIWnd(eUIWndType.SimpleNotice) is UIWnd_SimpleNotice { IsCall: true } call && call.IsVisible()) return;
        Util.PlaySound(Cue.Refused, UISound.Trigger.Custom);
        Hint(words, Seconds, Presses.Much);
    }

    void UpdateHelp()
    {
        if (said != null) EndHelp();
        bool isAct = Util.IsSinglePlay();
        if (unread.Count == 0 || Clock.Now < nextHelpLook || !isAct && !(Registry.IsMultiGamePlayStart && Util.IsMultiPlay())
            || IsBetweenRounds) return;
        if (MySoldier is not CharacterHuman { bFirstMoveArrived: true } me || me.IsDead() || IsOpening || HasNotice || HasNews || Plight.IsBadlyHurt) return;
        nextHelpLook = Clock.Now + HelpLook;
        foreach (var help in unread)
        {
            if (isAct && !help.InActs || !help.Soon && Clock.Now < nextHelp || help.Presses < WhatToDoPresses || !help.IsDue(this, me)) continue;
            string words = help.Words(me);
            if (!isAct && !MayRead(help, words)) continue;
            Hint(words, help.IsBrief ? BriefSeconds : HelpSeconds, help.Presses);
            (said, saidAt) = (help, Clock.Now);
            nextHelp = Clock.Now + HelpSeconds + HelpPause;
            return;
        }
    }

    bool MayRead(Help help, string words)
    {
        if (!help.Answers) return MayRead(words);
        NoteLine(words);
        return true;
    }

    // A lesson that another line has cut short is told again; not one that he has followed.
    void ForgetHelp(bool isReplaced)
    {
        const float Glance = 2.5f;
        if (said is { } lesson && (!isReplaced || Clock.Now > saidAt + Glance))
        {
            CountSaying(lesson.Name);
            if (lesson.IsBrief || Preferences.Get(lesson.Name) >= lesson.Times) unread.Remove(lesson);
        }
        said = null;
    }

    void EndHelp()
    {
        if (!HasNotice) ForgetHelp(isReplaced: false);
        else if (!said!.Points && Clock.Now < saidAt + TimeToRead) return;
        else if (MySoldier is not CharacterHuman me || !said.IsDue(this, me)) UIWnd_ShowSimpleNotice(false, "");
    }

    static bool StaysAtTheEye(CharacterHuman me) => me.currentWeapon!.eShotMode == EShotMode.Burst;

    // A shotgun or a launcher: nothing happens until the button is let go. A scope has its own words.
    static bool HoldsItsFire(CharacterHuman me) => HasRounds(me) && !Device.Current.Handheld
        && me.eActionState == EActionState.Fire && me.currentWeapon!.eShotMode == EShotMode.SingleShot && me.currentWeapon.eType != EWeaponType.Sniper;

    // At a scope, from which letting go fires.
    bool MustDuckFromLens(CharacterHuman me) => Plight.Plan != Lead.Plans.Fight || Plight.IsUnderFire && (Lead.IsHurt(me) || Plight.HasLostSight) || IsShotAtBehindWall;

    bool SearchesInVain => Advice == Advice.LowerWeapon && !Plight.HoldsEmpty && !IsBoundToScope && Foes.BesideLens != null && !MustDuckFromLens((CharacterHuman)MySoldier!);

    static bool IsMateInLens()
    {
        var eye = Camera.Main!.Object;
        return IsBehindAMate(MySoldier!, eye.Position + eye.Forward * SightRange);
    }

    // There is somebody to use it on, and nothing more urgent.
    bool MayUseGunSkill(CharacterHuman me) => Advice == Advice.Shoot && Plight is { IsRunning: false, LooksThroughScope: false }
        && me.currentWeapon != null && !HasFewRounds(me.currentWeapon) && Knows(HasHit);

    // He is being told to use it.
    public bool TellsGunSkill => said is { Name: "GunSkillHelp" or "GunSkillAgainHelp" };

    // At the scope: it loads only when he lowers it.
    static bool HoldsEmpty(CharacterHuman me) => !HasRounds(me) && me.eActionState == EActionState.Fire && !StaysAtTheEye(me) && !Device.Current.Handheld;

    static ThrowFaults ThrowFault(CharacterHuman me) => me.AimsThrow ? ((ovSkillThrow)me.skillManager.currentSkill!).Fault : ThrowFaults.None;

    static bool HasRounds(CharacterHuman me) => me.currentWeapon != null && me.currentWeapon.iRemainAmmun > 0;

    public bool HasNotice => GetUIWnd(eUIWndType.SimpleNotice) is UIWndBase notice && notice.IsVisible();
}
