namespace Game;

// A line that a player reads once on this device, when he first needs it.
public sealed partial class GameUI
{
    const float HelpSeconds = 7, HelpPause = 12, HelpHeight = 222, HurtShare = .5f;

    sealed record Help(string Name, Func<GameUI, CharacterHuman, bool> IsDue, Func<GameUI, CharacterHuman, string> Words);

    static readonly Help[] helps =
    [
        new("ScopeHelp", (_, me) => me.currentWeapon != null && me.currentWeapon.eType == EWeaponType.Sniper, (_, _) => Text(28468)),
        new("RunHelp", (hud, me) => hud.uiAttackerDirMark.IsUnderFire && me.IsMoving(), (_, _) => Text(28452)),
        new("TurnHelp", (hud, _) => hud.uiAttackerDirMark.IsFromBehind, (_, _) => Text(Device.Current.Handheld ? 28454 : 28453)),
        new("BoxHelp", (_, me) => me.CurrentStatus is { } full && me.fHealth_s < full.MaxHealth * HurtShare, (_, _) => Text(28455)),
        new("GunSkillHelp", (hud, me) => hud.uiGunSkillSlot.skillReady.Active && GunSkillOf(me) != null,
            (_, me) => Text(Device.Current.Handheld ? 9193 : 9192, GunSkillOf(me)!.strDescription)),
    ];

    readonly List<Help> unread = [];
    float nextHelp;         // one after the other, and not all in the first fight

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
        if (unread.Count == 0 || Clock.Now < nextHelp || !Registry.IsMultiGamePlayStart || !Util.IsMultiPlay()) return;
        if (MySoldier is not CharacterHuman { bFirstMoveArrived: true } me || me.IsDead() || HasNotice) return;
        foreach (var help in unread)
        {
            if (!help.IsDue(this, me)) continue;
            unread.Remove(help);
            UIWnd_ShowSimpleNotice(true, help.Words(this, me), HelpSeconds, HelpHeight);
            nextHelp = Clock.Now + HelpSeconds + HelpPause;
            Learn(help.Name);
            return;
        }
    }

    bool HasNotice => GetUIWnd(eUIWndType.SimpleNotice) is UIWndBase notice && notice.IsVisible();
}
