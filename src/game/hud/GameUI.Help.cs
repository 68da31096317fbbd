namespace Game;

// A line that a player reads once on this device, when he first needs it.
public sealed partial class GameUI
{
    const string ScopeHelp = "ScopeHelp", GunSkillHelp = "GunSkillHelp";
    const int ScopeText = 28468, GunSkillKeyText = 9192, GunSkillText = 9193;
    const float HelpSeconds = 8;

    bool knowsScope, knowsGunSkill;

    public static bool Knows(string help) => Preferences.Get(help) != 0;

    public static void Learn(string help)
    {
        if (Knows(help)) return;
        Preferences.Set(help, 1);
        Preferences.Save();
    }

    void InitHelp() => (knowsScope, knowsGunSkill) = (Knows(ScopeHelp), Knows(GunSkillHelp));

    void UpdateHelp()
    {
        if (knowsScope && knowsGunSkill || !Registry.IsMultiGamePlayStart || !Util.IsMultiPlay()) return;
        if (MySoldier is not CharacterHuman { bFirstMoveArrived: true } me || me.IsDead() || HasNotice) return;
        if (!knowsScope && me.currentWeapon != null && me.currentWeapon.eType == EWeaponType.Sniper)
        {
            knowsScope = true;
            Help(ScopeHelp, Text(ScopeText));
        }
        else if (!knowsGunSkill && uiGunSkillSlot.skillReady.Active
            && me.skillManager.GetSkillByIndex(ovSkillManager.GunSkillIndex) is var skill && skill != null)
        {
            knowsGunSkill = true;
            Help(GunSkillHelp, Text(Device.Current.Handheld ? GunSkillText : GunSkillKeyText, skill.strDescription));
        }
    }

    bool HasNotice => GetUIWnd(eUIWndType.SimpleNotice) is UIWndBase notice && notice.IsVisible();

    void Help(string help, string text)
    {
        UIWnd_ShowSimpleNotice(true, text, HelpSeconds);
        Learn(help);
    }
}
