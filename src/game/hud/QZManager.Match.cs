namespace Game;

public sealed partial class QZManager
{
    // The player has bought his soldier's life: he gets up where he lies.
    public static void InstantlyResurrect()
    {
        if (Registry.MyCharacter is not CharacterHuman soldier) return;
        soldier.Resurrect(null, false);
        soldier.OnSend_ImmediateResurrect();
    }

    // Shows on the HUD how often a skill out of the inventory can still be used.
    public static void SkillCountProcess(ovSkillInfo? info, int remainCount, int remainCountEx, bool bUseGameItemBoxSkill)
    {
        var hud = GameUI.instance;
        if (info != null && info.SkillISN > 0 && hud != null) hud.SetSkillCount(info.SkillISN, remainCount, remainCountEx);
    }
}
