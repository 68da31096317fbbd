namespace Game;

// Shows a soldier or a mercenary. His stats are defence points, health, armour, resistance to critical hits, damage reduction,
// reload speed, item power and speed, in this order; a short view has health and speed alone.
public sealed class CharacterView : ItemView
{
    const string Figure = "Figure", UsualGun = "AR00501";

    [Stored] public string pictureKind = "Inven";       // or all of him
    [Stored] public Label? uiDesc;
    [Stored] public StatRow? health, speed;

    public static ovCharacterInfo? RecordOf(LobbyPlayer? player) =>
        Util.ItemCodeToFactoryItem<ovCharacterInfo>(player?.GetCharacterItemCode());

    public static int LevelOf(LobbyPlayer player) =>
        QZManager.GetLevelFromExp(RecordOf(player) is var info && info != null ? info.eExpType : EExpType.Character1, player.PlayerEXP);

    // One that somebody owns; none empties the view.
    public void Show(LobbyPlayer? player)
    {
        if (player == null || RecordOf(player) is var info && info == null)
        {
            Show("", 0);
            return;
        }
        Show(player.GetCharacterItemCode(), LevelOf(player));
        ShowExperience(QZManager.GetExpPercentFromExp(info.eExpType, player.PlayerEXP));
        ShowEnd(player.IsExpiry ? player.CharacterInvenData!.enddate : null);
    }

    // As anybody's would be on that level. A lock, points and the long list of stats are the caller's to show.
    public void Show(string itemcode, int onLevel)
    {
        var info = Util.ItemCodeToFactoryItem<ovCharacterInfo>(itemcode);
        ShowGround(itemcode);
        uiImage.Show(info == null ? "" : pictureKind == Figure ? UIUtil.GetFigure(itemcode, UsualGun) : UIUtil.GetCharIcon(info.iFactoryIndex, pictureKind));
        uiName.Show(info == null ? "" : info.strCharacterName);
        uiDesc.Show(GameFactory.FindItem(itemcode) is var item && item != null ? item.strDescription : "");
        ShowLevel(info, onLevel);
        if (info != null && info.SkillIndices is [var key, ..] && GameFactory.Find<ovSkillInfo>(key) is var trait && trait != null)
            ShowSkill(key.ToString(), trait.strRepresentName, trait.strDescription);
        else ShowSkill("", "", "");
        ShowExperience(null);
        ShowEnd(null);
        ShowLock(null);
    }

    // The level, with the health and speed that this record gives it.
    public void ShowLevel(ovCharacterInfo? info, int onLevel)
    {
        var status = info == null ? null : info.GetStatus(onLevel);
        uiLevel.Show(status == null ? "" : $"{Text(22125)} {onLevel}");
        if (health != null) health.Show(status?.MaxHealth.Written() ?? "");
        if (speed != null) speed.Show(status?.Speed.Written("#.#") ?? "");
    }

    public void ShowStats(float defence, int maxHealth, Status status)
    {
        ShowPoints(defence);
        StatRow.Show(uiOption, ((int)defence).Written(), maxHealth.Written(), status.Armor.ToString(), status.CriResist.ToString(),
            Percent(status.DamageReduceRatio), Percent(status.ReloadSpeedReduce), status.ItemDamagePower.ToString(),
            status.Speed.Written("#.#"));
    }

    public static string Percent(float share) => (share * 100).Written("N1") + "%";
}
