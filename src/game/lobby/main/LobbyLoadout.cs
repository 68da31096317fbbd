namespace Game;

// What the soldier takes into his next match: two weapons, and an item in the mode that most people play.
public sealed class LobbyLoadout : Component
{
    [Stored] public Sprite[] pictures = [];

    public void Refresh()
    {
        if (Registry.GetLobbyPlayer(UserSlotType.Master)?.EquipData is not { } equip) return;
        Show(0, equip.a_itemcode);
        Show(1, equip.b_itemcode);
        var items = equip.GetItemSkillData((int)eGameMode.Normal_Team_DeathMatch_Mode);
        Show(2, items.skill_01 == "" || items.skill_02 != "" && Util.IsPracticeSkill(items.skill_01) ? items.skill_02 : items.skill_01);
    }

    void Show(int place, string itemcode)
    {
        var item = GameFactory.FindItem(itemcode);
        pictures[place].SpriteName = item == null ? "" : item.itemimage;
    }
}
