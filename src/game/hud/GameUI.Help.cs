using System.Numerics;

namespace Game;

// A line that a player reads once on this device, when he first needs it and can follow it.
public sealed partial class GameUI
{
    const float HelpSeconds = 7, TimeToRead = 4, HelpPause = 12, HelpHeight = 222, HurtShare = .5f;
    const float HelpLook = .4f;                             // seconds between two looks whether one is due
    const float InTheMiddle = 22, SightRange = 40, BoxRange = 18;   // degrees, metres

    sealed record Help(string Name, Func<GameUI, CharacterHuman, bool> IsDue, Func<GameUI, CharacterHuman, string> Words);

    static readonly Help[] helps =
    [
        new("ScopeHelp", (_, me) => me.currentWeapon != null && me.currentWeapon.eType == EWeaponType.Sniper, (_, _) => Text(28468)),
        new("RunHelp", (hud, me) => hud.uiAttackerDirMark.IsUnderFire && me.IsMoving() && HasRounds(me), (_, _) => Text(28452)),
        new("TurnHelp", (hud, me) => hud.uiAttackerDirMark.IsFromBehind && !SeesAnEnemy(me),
            (_, _) => Text(Device.Current.Handheld ? 28454 : 28453)),
        new("AloneHelp", (hud, _) => hud.objNearest.Active, (_, _) => Text(28508)),
        new("BoxHelp", (_, me) => me.CurrentStatus is { } full && me.fHealth_s < full.MaxHealth * HurtShare && SeesABox(), (_, _) => Text(28455)),
        new("GunSkillHelp", (hud, me) => hud.uiGunSkillSlot.skillReady.Active && GunSkillOf(me) != null && SeesAnEnemy(me),
            (_, me) => Text(Device.Current.Handheld ? 9193 : 9192, GunSkillOf(me)!.strDescription)),
    ];

    readonly List<Help> unread = [];
    float nextHelp;         // one after the other, and not all in the first fight
    Help? said;             // it goes early when its reason does
    float saidAt;

    static ovSkillInfo? GunSkillOf(CharacterHuman me) => me.skillManager.GetSkillByIndex(ovSkillManager.GunSkillIndex);

    public static bool Knows(string help) => Preferences.Get(help) != 0;

    public static void Learn(string help)
    {
        if (Knows(help)) return;
        Preferences.Set(help, 1);
        Preferences.Save();
    }

    void InitHelp() => unread.AddRange(Array.FindAll(helps, static help => !Knows(help.Name)));

    void UpdateHelp()
    {
        if (said != null) EndHelp();
        if (unread.Count == 0 || Clock.Now < nextHelp || !Registry.IsMultiGamePlayStart || !Util.IsMultiPlay()) return;
        if (MySoldier is not CharacterHuman { bFirstMoveArrived: true } me || me.IsDead() || HasNotice) return;
        nextHelp = Clock.Now + HelpLook;
        foreach (var help in unread)
        {
            if (!help.IsDue(this, me)) continue;
            unread.Remove(help);
            UIWnd_ShowSimpleNotice(true, help.Words(this, me), HelpSeconds, HelpHeight);
            (said, saidAt) = (help, Clock.Now);
            nextHelp = Clock.Now + HelpSeconds + HelpPause;
            Learn(help.Name);
            return;
        }
    }

    void EndHelp()
    {
        if (Clock.Now < saidAt + TimeToRead && HasNotice) return;
        if (MySoldier is not CharacterHuman me || !HasNotice || Clock.Now > saidAt + HelpSeconds) said = null;
        else if (!said!.IsDue(this, me))
        {
            said = null;
            UIWnd_ShowSimpleNotice(false, "");
        }
    }

    static bool HasRounds(CharacterHuman me) => me.currentWeapon != null && me.currentWeapon.iRemainAmmun > 0;

    static bool SeesAnEnemy(CharacterHuman me)
    {
        foreach (var actor in me.teamInfo?.enemies ?? [])
            if (actor is CharacterHuman enemy && !enemy.IsDead() && !enemy.IsCloacking() && IsSeen(enemy.HeadPosition, SightRange)) return true;
        return false;
    }

    static bool SeesABox()
    {
        foreach (var box in Scene.All<GameItemBox>())
            if (IsSeen(box.position + Vector3.UnitY, BoxRange)) return true;
        return false;
    }

    static bool IsSeen(Vector3 place, float range)
    {
        var eye = Camera.Main!.Object;
        var way = place - eye.Position;
        return way.Length() < range && Vectors.Angle(way, eye.Forward) < InTheMiddle
            && !Physics.Ray(eye.Position, way, out _, way.Length(), GameRayCheckLayer.GroundLayerMask);
    }

    bool HasNotice => GetUIWnd(eUIWndType.SimpleNotice) is UIWndBase notice && notice.IsVisible();
}
