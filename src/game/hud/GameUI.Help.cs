using System.Numerics;
using static Game.InView;

namespace Game;

// A line that a player reads once on this device, when he first needs it and can follow it. What saves his life a newcomer reads in each
// match, for as long as it is true, until he has often done as it says. What a mark says at its place is not said again here.
public sealed partial class GameUI
{
    const float HelpSeconds = 7, BriefSeconds = 2.5f, TimeToRead = 4, HelpPause = 12;
    const float HelpLook = .2f;                             // seconds between two looks whether one is due

    // `Points`: it speaks of a mark, and goes with it. `Times`: in so many matches or moments it is said. `Saves`: each time, at once and to the end.
    // `Soon`: its occasion is rare, so it does not wait its turn. `IsBrief`: once a match.
    // `InActs`: also where a script leads the player. `Answers`: what his hand does at this moment, or decides the round: it waits for no other.
    sealed record Help(string Name, Func<GameUI, CharacterHuman, bool> IsDue, Func<GameUI, CharacterHuman, string> Words,
        bool Points = false, int Times = 1, bool Saves = false, bool Soon = false, bool IsBrief = false,
        bool InActs = false, bool Answers = false);

    static readonly Help[] helps =
    [
        new("EmptyHelp", (hud, me) => hud.TellsKeyOf(Advice.ChangeWeapon) && !HasRounds(me), (_, _) => Text(28750), Points: true, Saves: true),
        new("TooCloseHelp", (hud, _) => hud.TellsKeyOf(Advice.ChangeWeapon) && hud.Plight.IsTooClose, (_, _) => Text(28865), Points: true, Saves: true),
        new("FewRoundsHelp", (hud, me) => hud.TellsKeyOf(Advice.ChangeWeapon) && hud.Plight is { IsTooClose: false, IsInFight: true } && HasRounds(me),
            (_, _) => Text(28879), Points: true, Saves: true),
        new("SpareHelp", (hud, me) => hud.TellsKeyOf(Advice.ChangeWeapon) && hud.Plight is { IsTooClose: false, IsInFight: false } && HasRounds(me),
            (_, _) => Text(28866), Points: true, Saves: true),
        new("EmptyReloadHelp", (hud, me) => hud.TellsKeyOf(Advice.Reload) && !HasRounds(me), (_, _) => Text(28774), Points: true, Saves: true),
        new("ReloadHelp", (hud, me) => hud.TellsKeyOf(Advice.Reload) && HasRounds(me), (_, _) => Text(28751), Points: true, Saves: true),
        new("CloseScopeHelp", (hud, me) => !Device.Current.Handheld && hud.IsTooCloseForScope(me) && !hud.IsBoundToScope && hud.HasLoadedSpare(me),
            (_, _) => Text(28775), Points: true, Saves: true),
        new("FleeScopeHelp", (hud, _) => hud.LowersFor(FleeText), (_, _) => Text(FleeText), Points: true, Saves: true, Answers: true),
        new("HealScopeHelp", (hud, _) => hud.LowersFor(HealText), (_, _) => Text(HealText), Points: true, Saves: true, Answers: true),
        new("DuckHelp", (hud, _) => hud.LowersFor(DuckText), (_, _) => Text(DuckText), Points: true, Saves: true, Answers: true),
        new("FriendHelp", (hud, _) => hud.LowersFor(FriendText), (_, _) => Text(FriendText), Points: true, Saves: true, Answers: true),
        new("LowerHelp", (hud, _) => hud.LowersFor(NobodyText), (_, _) => Text(NobodyText), Points: true, Saves: true, Answers: true),
        new("MoveOnHelp", (hud, _) => hud.LowersFor(MoveOnText), (hud, _) => Text(MoveOnText, hud.controller.KeyOf(hud.lead.Slot!.Value)),
            Points: true, Saves: true, Answers: true),
        new("LeftOfLensHelp", (hud, _) => hud.LowersFor(FurtherLeftText), (_, _) => Text(FurtherLeftText), Points: true, Saves: true, Answers: true),
        new("RightOfLensHelp", (hud, _) => hud.LowersFor(FurtherRightText), (_, _) => Text(FurtherRightText), Points: true, Saves: true, Answers: true),
        new("BehindLensHelp", (hud, _) => hud.LowersFor(BehindLensText), (_, _) => Text(BehindLensText), Points: true, Saves: true, Answers: true),
        new("LowerBoundHelp", (hud, _) => hud.Advice == Advice.LowerWeapon && !Device.Current.Handheld && hud.IsBoundToScope, (_, _) => Text(28752),
            Points: true, Saves: true, Answers: true),
        new("HeldEmptyHelp", (hud, me) => hud.WaitsForRounds(me) && HoldsEmpty(me) || hud.LowersFor(EmptyText), (_, _) => Text(EmptyText),
            Points: true, Saves: true, Answers: true),
        new("ChangingHelp", (hud, me) => hud.Advice == Advice.Wait && me.eActionState == EActionState.ChangeWeapon, (_, _) => Text(28840),
            Points: true, Saves: true),
        new("LoadingUnderFireHelp", (hud, me) => hud.WaitsForRounds(me) && !HoldsEmpty(me) && !hud.IsHidden, (_, _) => Text(UnsafeText),
            Points: true, Saves: true),
        new("LoadingEmptyHelp", (hud, me) => hud.WaitsForRounds(me) && !HasRounds(me) && !HoldsEmpty(me) && hud.IsHidden, (_, _) => Text(28787),
            Points: true, Saves: true),
        new("LoadingHelp", (hud, me) => hud.WaitsForRounds(me) && HasRounds(me) && hud.IsHidden, (_, _) => Text(28788), Points: true, Saves: true),
        new("NobodyHelp", (hud, me) => hud.Advice == Advice.None && !Lead.IsAnyoneLeft(me), (_, _) => Text(28790), Points: true, Saves: true),
        new("HurtFightHelp", (hud, me) => hud.TellsKeyOf(Advice.Shoot) && Lead.IsBadlyHurt(me)
            && hud.lead.IsCovered && !hud.LooksThroughScope, (_, _) => Text(Device.Current.Handheld ? 28789 : 29076), Points: true, Saves: true),
        new("LensHelp", (hud, me) => hud.TellsKeyOf(Advice.Shoot) && hud.LooksThroughScope && !hud.objShootHelp.Active && !AimsFirst(me),
            (_, me) => Text(StaysAtTheEye(me) ? 28743 : 29061), Points: true, Saves: true),
        new("LetGoToDuckHelp", (hud, me) => hud.Advice == Advice.Stay && hud.Plight.MustHide && me.eActionState == EActionState.Fire,
            (_, _) => Text(28923), Points: true, Saves: true),
        new("KitHelp", (hud, me) => hud.TellsKeyOf(Advice.Stay) && KeyOfKit(me) != null, (_, me) => Text(29077, KeyOfKit(me)!.Value), Points: true, Saves: true),
        new("HurtWaitHelp", (hud, me) => hud.Advice == Advice.Stay && Lead.IsBadlyHurt(me) && GameItemBox.IsAidThere, (_, _) => Text(28880),
            Points: true, Saves: true),
        new("StayHelp", (hud, me) => hud.Advice == Advice.Stay && !(Lead.IsBadlyHurt(me) && GameItemBox.IsAidThere),
            (hud, me) => Text(hud.Plight.MustHide ? 28795 : Lead.IsAnyoneClose(me) ? 28939 : 28881), Points: true, Saves: true),
        new("StopHelp", (hud, me) => hud.Leads(Lead.Aims.Site) && Defuser(me) != null, (hud, _) => hud.WithKey(28861, 28862), Points: true, Saves: true, Answers: true),
        new("CoverRunHelp", (hud, _) => hud.Leads(Lead.Aims.Enemy) && !Device.Current.Handheld,
            (hud, _) => Text(28797, hud.controller.KeyOf(hud.controller.LeadKey!.Value)),
            Points: true, Soon: true),
        new("ScopeHelp", (hud, me) => hud.MayLearnScope(me) && !StaysAtTheEye(me) && !hud.objShootHelp.Active, (_, _) => Text(28468),
            Points: true, Times: TimesToLearn, Soon: true),
        new("StayingScopeHelp", (hud, me) => hud.MayLearnScope(me) && StaysAtTheEye(me) && !Device.Current.Handheld && !hud.objShootHelp.Active, (_, _) => Text(28743),
            Points: true, Times: TimesToLearn, Soon: true),
        new("BlockedThrowHelp", (_, me) => ThrowFault(me) == ThrowFaults.Blocked, (_, _) => Text(29120), Points: true, Saves: true, Answers: true),
        new("NearThrowHelp", (_, me) => ThrowFault(me) == ThrowFaults.TooClose, (_, _) => Text(29119), Points: true, Saves: true, Answers: true),
        new("PutBackHelp", (_, me) => me.AimsThrow && !Device.Current.Handheld, (_, _) => Text(29118), Points: true, Times: 2, Soon: true, Answers: true),
        new("LetGoHelp", (hud, me) => HoldsItsFire(me) && !hud.objShootHelp.Active, (_, _) => Text(28876), Soon: true, InActs: true, Answers: true),
        new("RunHelp", (hud, me) => hud.SeesFoe && me.IsMoving() && me.bFirstMoveArrived && !me.GoesRound && HasRounds(me) && !Knows(ShotOnRun) && !KnowsTheGame,
            (_, _) => Text(Device.Current.Handheld ? 28452 : 28730), Soon: true),
        new("GunSkillHelp", (hud, me) => hud.uiGunSkillSlot.skillReady.Active && GunSkillOf(me) != null
            && hud.MayUseGunSkill(me),
            (_, me) => Text(Device.Current.Handheld ? 9193 : 9192, GunSkillOf(me)!.strDescription), Points: true, Soon: true),
        new("GunSkillAgainHelp", (hud, me) => hud.uiGunSkillSlot.btn_Normal.Enabled && GunSkillOf(me) != null && Preferences.Get(GunSkillUsed) < TimesToLearn
            && hud.MayUseGunSkill(me), (_, me) => Text(Device.Current.Handheld ? 9193 : 9192, GunSkillOf(me)!.strDescription), Points: true, Times: 9, Soon: true,
            IsBrief: true),
        new("FightBoxHelp", (_, me) => IsByFightBox(me), (_, _) => Text(28960), Soon: true),
        new("BrokenShieldHelp", (hud, _) => hud.objUncovered.Active && hud.Advice is not (Advice.Shoot or Advice.Watch),
            (_, _) => Text(28969), Points: true, Soon: true),
        new("BlockedShotHelp", (_, me) => me.eActionState == EActionState.Fire && DynamicUI.instance!.objBlocked.Active, (_, _) => Text(29031),
            Soon: true, Answers: true),
        new("SparedHelp", (hud, _) => Clock.Now < hud.sparedUntil, (_, _) => Text(29062), Soon: true),
        new("AloneHelp", (hud, me) => hud.objNearest.Active && !hud.ShowsWay && !me.IsMoving(), (_, _) => Text(28508), Points: true),
    ];

    public const string GunSkillUsed = "GunSkillUsed", GrenadeThrown = "GrenadeThrown", ShotOnRun = "ShotOnRun";

    const int TimesToLearn = 3;

    public void NoteGunSkill()
    {
        if (Preferences.Get(GunSkillUsed) < TimesToLearn) CountSaying(GunSkillUsed);
    }

    readonly List<Help> unread = [];
    float nextHelpLook, nextHelp;       // one after the other, and not all in the first fight
    Advice lookedFor;                   // a new one is put into words at once
    Help? said;             // it goes early when its reason does
    float saidAt;
    int? saidKey;           // that it names: the view may have turned since

    // Nobody is told to stay where the shield beside his health is broken.
    bool IsHidden => lead.IsCovered && lead.Shelter.SeenBy.Count == 0;

    bool TellsKeyOf(Advice advice) => Advice == advice && !Device.Current.Handheld;

    int? ToldKey => controller.LeadKey ?? lead.Slot;       // the latter once he has let go of the scope

    string WithKey(int byTouch, int byKey) =>
        Device.Current.Handheld || controller.LeadKey is not int key ? Text(byTouch) : Text(byKey, controller.KeyOf(key));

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
    static int? KeyOfKit(CharacterHuman me)
    {
        const int Slots = 2;
        for (int slot = 0; slot < Slots && Lead.IsHurt(me); slot++)
            if (me.skillManager.GetSkillByIndex(slot) is ovSkillHealing { isUsable: true }) return slot + 1;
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
        foreach (var help in helps) Preferences.Set(help.Name, Math.Max(help.Times, TimesToMaster));
        foreach (string skill in (ReadOnlySpan<string>)[ShootHelp, LetGoShot, ScopedShot, ShotOnRun, GunSkillUsed, GrenadeThrown, RunsAsTold, KeysMastered, ShieldRead, PerilRead])
            Preferences.Set(skill, TimesToLearn);
        Preferences.Save();
    }

    void InitHelp() => unread.AddRange(Array.FindAll(helps, static help => help.Saves || Preferences.Get(help.Name) < help.Times));

    int goalLine;           // the notice that tells it

    // With the banner at the start.
    void TellGoal()
    {
        const float Seconds = 3.5f;
        const int TeamText = 28764, AloneText = 28765;
        if (KnowsTheGame || Util.GetGameMode<VersusMode>() is not VersusMode mode) return;
        UIWnd_ShowSimpleNotice(true, Text(Util.IsTeamPlay() ? TeamText : AloneText, mode.GoalScore), Seconds);
        goalLine = NumberOfNotice;
    }

    // Of what he has just pressed. It does not take the place of what decides the match.
    public void ShowRefusal(string words)
    {
        const float Seconds = 1.5f;
        if (GetUIWnd(eUIWndType.SimpleNotice) is UIWnd_SimpleNotice { IsCall: true } call && call.IsVisible()) return;
        Util.PlaySound(Cue.Refused, UISound.Trigger.Custom);
        UIWnd_ShowSimpleNotice(true, words, Seconds);
    }

    void UpdateHelp()
    {
        if (said != null) EndHelp();
        bool isAct = Util.IsSinglePlay();
        if (unread.Count == 0 || Clock.Now < nextHelpLook && Advice == lookedFor || !isAct && !(Registry.IsMultiGamePlayStart && Util.IsMultiPlay())
            || IsBetweenRounds) return;
        if (MySoldier is not CharacterHuman { bFirstMoveArrived: true } me || me.IsDead() || IsOpening) return;
        bool isFree = !HasNotice || DemolitionMode.TellsLastMan, isQuiet = isFree && !HasNews, mayTeach = isQuiet && Clock.Now >= nextHelp;
        if (!isFree && said is null or { Saves: true }) return;
        (nextHelpLook, lookedFor) = (Clock.Now + HelpLook, Advice);
        foreach (var help in unread)
        {
            if (isAct && !help.InActs) continue;
            if (help.Saves ? KnowsTheGame : (Plight.IsBadlyHurt || !(help.Soon ? isQuiet : mayTeach))) continue;
            if (!help.IsDue(this, me) || help.Saves && IsMastered(help)) continue;
            string words = help.Words(this, me);
            if (!isAct && !MayRead(help, words)) continue;
            UIWnd_ShowSimpleNotice(true, words, help.Saves ? float.MaxValue : help.IsBrief ? BriefSeconds : HelpSeconds);
            (said, saidAt, saidKey) = (help, Clock.Now, ToldKey);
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
        if (said is { Saves: false } lesson && (!isReplaced || Clock.Now > saidAt + Glance))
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
        else if (MySoldier is not CharacterHuman me || !said.IsDue(this, me))
        {
            if (said.Saves && IsFighting && Preferences.Get(said.Name) < TimesToMaster) CountSaying(said.Name);
            UIWnd_ShowSimpleNotice(false, "");
            nextHelpLook = 0;       // no moment is without a word
        }
        else if (said.Points && saidKey != ToldKey)
        {
            saidKey = ToldKey;
            ((UIWnd_SimpleNotice)GetUIWnd(eUIWndType.SimpleNotice)!).message.Text = said.Words(this, me);
        }
    }

    // As soon as he has it in his hands.
    bool MayLearnScope(CharacterHuman me) => HasRounds(me) && me.currentWeapon!.eType == EWeaponType.Sniper && me.eActionState == EActionState.Idle
        && !uiAttackerDirMark.IsUnderFire;

    static bool StaysAtTheEye(CharacterHuman me) => me.currentWeapon!.eShotMode == EShotMode.Burst;

    // A shotgun or a launcher: nothing happens until the button is let go. He reads it as soon as he has it in his hands; where a script speaks, when
    // he fires. A scope has its own words.
    static bool HoldsItsFire(CharacterHuman me) => HasRounds(me) && !Device.Current.Handheld
        && (me.eActionState == EActionState.Fire || me.eActionState == EActionState.Idle && !Util.IsSinglePlay())
        && me.currentWeapon!.eShotMode == EShotMode.SingleShot && me.currentWeapon.eType != EWeaponType.Sniper;

    const int FleeText = 28786, HealText = 28873, DuckText = 28796, EmptyText = 28792, NobodyText = 28784, MoveOnText = 28798, FriendText = 28832,
        FurtherLeftText = 28837, FurtherRightText = 28838, BehindLensText = 28453;

    // Letting go fires: with rounds left he is told to when his life depends on it, or when there is nobody to turn to.
    int? Lowering => Advice != Advice.LowerWeapon || Device.Current.Handheld || IsBoundToScope || MySoldier is not CharacterHuman me ? null
        : Plight.HoldsEmpty ? EmptyText
        : Lead.IsBadlyHurt(me) ? lead.Aim == Lead.Aims.Box ? HealText : FleeText
        : Plight.MustHide || Plight.IsUnderFire && (Lead.IsHurt(me) || Plight.HasLostSight) || IsShotAtBehindWall ? DuckText
        : Foes.BesideLens != null ? SideOf(me, Foes.BesideLens) == Unseen.Behind ? BehindLensText : IsAtLeft(me, Foes.BesideLens) ? FurtherLeftText : FurtherRightText
        : IsMateInLens() ? FriendText
        : lead.Slot != null ? MoveOnText
        : NobodyText;

    bool LowersFor(int reason) => Lowering == reason;

    bool SearchesInVain => Lowering is FurtherLeftText or FurtherRightText or BehindLensText;

    static bool IsMateInLens()
    {
        var eye = Camera.Main!.Object;
        return IsBehindAMate(MySoldier!, eye.Position + eye.Forward * SightRange);
    }

    // His face fills it.
    bool IsTooCloseForScope(CharacterHuman me)
    {
        const float TwoPaces = 4;       // metres
        return objZoomPanel.Active && InPlainView != null && Vector3.Distance(InPlainView.position, me.position) < TwoPaces;
    }

    // Nothing that he could press helps: not the key that reloads, and no other weapon.
    bool WaitsForRounds(CharacterHuman me) => Advice == Advice.Wait && me.eActionState != EActionState.ChangeWeapon;

    // There is somebody to use it on, and nothing more urgent.
    bool MayUseGunSkill(CharacterHuman me) => Advice == Advice.Shoot && Plight is { IsRunning: false, LooksThroughScope: false }
        && me.currentWeapon != null && !HasFewRounds(me.currentWeapon) && Knows(ShootHelp);

    // He is being told to use it.
    public bool TellsGunSkill => said is { Name: "GunSkillHelp" or "GunSkillAgainHelp" };

    // At the scope: it loads only when he lowers it.
    static bool HoldsEmpty(CharacterHuman me) => !HasRounds(me) && me.eActionState == EActionState.Fire && !StaysAtTheEye(me) && !Device.Current.Handheld;

    static ThrowFaults ThrowFault(CharacterHuman me) => me.AimsThrow ? ((ovSkillThrow)me.skillManager.currentSkill!).Fault : ThrowFaults.None;

    static bool HasRounds(CharacterHuman me) => me.currentWeapon != null && me.currentWeapon.iRemainAmmun > 0;

    public bool HasNotice => GetUIWnd(eUIWndType.SimpleNotice) is UIWndBase notice && notice.IsVisible();
}
