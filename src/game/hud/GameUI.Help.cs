using System.Numerics;

namespace Game;

// A line that a player reads once on this device, when he first needs it and can follow it. What saves his life he reads in each match,
// until he has died some times.
public sealed partial class GameUI
{
    const float HelpSeconds = 7, TimeToRead = 4, HelpPause = 12;
    const float HelpLook = .4f;                             // seconds between two looks whether one is due
    const float FarRange = 60, SightRange = 26, HelmetRange = 9, ChestBelowHead = .45f;     // metres: farther off an enemy is a speck
    const float BesideMe = .35f, AboveMe = .15f;            // metres from my head to where I hide nobody
    const int FirstDeaths = 3;
    const float Margin = .03f;                              // of the picture's width

    // `Points`: it speaks of a mark, and goes with it. `Times`: in so many matches or moments it is said. `Saves`: each time, and at once.
    // `Alone`: no mark says the same, so it is never left out.
    sealed record Help(string Name, Func<GameUI, CharacterHuman, bool> IsDue, Func<GameUI, CharacterHuman, string> Words,
        bool Points = false, int Times = 1, bool Saves = false, bool Alone = false);

    static readonly Help[] helps =
    [
        new("TurnHelp", (hud, _) => hud.controller.LeadsRound, (_, _) => Text(Device.Current.Handheld ? 28454 : 28453), Points: true, Saves: true),
        new("EmptyHelp", (hud, _) => !Device.Current.Handheld && hud.controller.LeadKey == ControlType.ChangeWeapon, (_, _) => Text(28750), Points: true, Saves: true),
        new("ReloadHelp", (hud, _) => !Device.Current.Handheld && hud.controller.LeadKey == ControlType.Reload, (_, _) => Text(28751), Points: true, Saves: true),
        new("LowerHelp", (hud, _) => hud.IsBoundToScope && !hud.facesOne && !Device.Current.Handheld, (_, _) => Text(28752), Points: true, Saves: true),
        new("SpentHelp", (hud, _) => hud.lead.Aim == Lead.Aims.Cover, (_, _) => Text(28742), Points: true, Saves: true, Alone: true),
        new("ScopeHelp", (_, me) => HasScope(me) && !StaysAtTheEye(me), (_, _) => Text(28468)),
        new("StayingScopeHelp", (_, me) => HasScope(me) && StaysAtTheEye(me) && !Device.Current.Handheld, (_, _) => Text(28743)),
        new("RunHelp", (hud, me) => hud.uiAttackerDirMark.IsUnderFire && me.IsMoving() && HasRounds(me) && hud.InPlainView != null,
            (_, _) => Text(Device.Current.Handheld ? 28452 : 28730)),
        new("OpenHelp", (_, me) => me.bNotWayPoint && !me.IsMoving(), (_, _) => Text(28741), Points: true, Times: 2),
        new("BoxHelp", (hud, _) => hud.Leads(Lead.Aims.Box), (_, _) => Text(28455), Points: true, Saves: true),
        new("FightHelp", (hud, _) => hud.Leads(Lead.Aims.Enemy), (_, _) => Text(28724), Points: true, Times: 3),
        new("SiteHelp", (hud, _) => hud.Leads(Lead.Aims.Site), (_, _) => Text(28725), Points: true, Times: 2),
        new("AloneHelp", (hud, _) => hud.objNearest.Active, (_, _) => Text(28508), Points: true),
        new("GunSkillHelp", (hud, me) => hud.uiGunSkillSlot.skillReady.Active && GunSkillOf(me) != null && !Lead.IsHurt(me)
            && !hud.uiAttackerDirMark.IsUnderFire && hud.InPlainView == null,
            (_, me) => Text(Device.Current.Handheld ? 9193 : 9192, GunSkillOf(me)!.strDescription)),
    ];

    readonly List<Help> unread = [];
    float nextHelpLook, nextHelp;       // one after the other, and not all in the first fight
    int deaths;
    Help? said;             // it goes early when its reason does
    float saidAt;

    static ovSkillInfo? GunSkillOf(CharacterHuman me) => me.skillManager.GetSkillByIndex(ovSkillManager.GunSkillIndex);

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

    void InitHelp() => unread.AddRange(Array.FindAll(helps, static help => help.Saves || Preferences.Get(help.Name) < help.Times));

    void UpdateHelp()
    {
        if (said != null) EndHelp();
        if (unread.Count == 0 || Clock.Now < nextHelpLook || !Registry.IsMultiGamePlayStart || !Util.IsMultiPlay()) return;
        if (MySoldier is not CharacterHuman { bFirstMoveArrived: true } me || me.IsDead() || objFunctional.Find("Start")!.Active) return;
        bool isFree = !HasNotice, mayTeach = isFree && Clock.Now >= nextHelp;
        if (!isFree && said is null or { Saves: true }) return;
        nextHelpLook = Clock.Now + HelpLook;
        foreach (var help in unread)
        {
            if (help.Saves ? deaths >= FirstDeaths && !help.Alone : !mayTeach) continue;
            if (!help.IsDue(this, me)) continue;
            UIWnd_ShowSimpleNotice(true, help.Words(this, me), HelpSeconds);
            (said, saidAt) = (help, Clock.Now);
            nextHelp = Clock.Now + HelpSeconds + HelpPause;
            CountSaying(help.Name);
            if (!help.Saves && Preferences.Get(help.Name) >= help.Times) unread.Remove(help);
            return;
        }
    }

    void EndHelp()
    {
        if (!said!.Points && Clock.Now < saidAt + TimeToRead && HasNotice) return;
        if (MySoldier is not CharacterHuman me || !HasNotice || Clock.Now > saidAt + HelpSeconds) said = null;
        else if (!said!.IsDue(this, me))
        {
            said = null;
            UIWnd_ShowSimpleNotice(false, "");
        }
    }

    static bool HasScope(CharacterHuman me) => me.currentWeapon != null && me.currentWeapon.eType == EWeaponType.Sniper;
    static bool StaysAtTheEye(CharacterHuman me) => me.currentWeapon!.eShotMode == EShotMode.Burst;

    static bool HasRounds(CharacterHuman me) => me.currentWeapon != null && me.currentWeapon.iRemainAmmun > 0;

    // Anything of anybody: whoever faces him is not told to turn round.
    public static bool SeesAnEnemy(CharacterHuman me)
    {
        foreach (var actor in me.teamInfo?.enemies ?? [])
            if (actor is CharacterHuman enemy && IsAbout(enemy) && (IsSeen(enemy.HeadPosition, FarRange) || IsSeen(Chest(enemy), FarRange))) return true;
        return false;
    }

    // Near enough, and a good part of him: a helmet above a wall counts only from close by.
    static CharacterHuman? EnemyInPlainView(CharacterHuman me)
    {
        foreach (var actor in me.teamInfo?.enemies ?? [])
            if (actor is CharacterHuman enemy && IsAbout(enemy) && IsSeen(enemy.HeadPosition, SightRange) && !IsBehindMe(me, enemy.HeadPosition)
                && (IsSeen(enemy.HeadPosition, HelmetRange) || IsSeen(Chest(enemy), SightRange) && !IsBehindMe(me, Chest(enemy)))) return enemy;
        return null;
    }

    static bool IsAbout(CharacterHuman enemy) => !enemy.IsDead() && !enemy.IsCloacking();

    static Vector3 Chest(CharacterHuman enemy) => enemy.HeadPosition - Vector3.UnitY * ChestBelowHead;

    // My own soldier stands before the camera.
    static bool IsBehindMe(CharacterHuman me, Vector3 place)
    {
        Vector3 eye = Camera.Main!.Object.Position, way = place - eye, head = me.HeadPosition - eye;
        Vector3 flat = way with { Y = 0 };
        float along = Vector3.Dot(head, flat) / MathF.Max(flat.LengthSquared(), .01f);
        var aside = way * along - head;
        return along is > 0 and < 1 && aside.Y < AboveMe && (aside with { Y = 0 }).Length() < BesideMe;
    }

    static bool IsSeen(Vector3 place, float range)
    {
        var view = Camera.Main!;
        var way = place - view.Object.Position;
        return way.Length() < range && UIUtil.IsTargetInView(view.WorldToScreen(place), Screen.Width * Margin, 0)
            && !Physics.Ray(view.Object.Position, way, out _, way.Length(), GameRayCheckLayer.GroundLayerMask);
    }

    public bool HasNotice => GetUIWnd(eUIWndType.SimpleNotice) is UIWndBase notice && notice.IsVisible();
}
