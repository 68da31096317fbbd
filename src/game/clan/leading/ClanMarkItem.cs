namespace Game;

// One of the shapes or colours that a part of an emblem can have.
public sealed record ClanMarkSampleInfo(eClanMarkType type, byte index);

// A shape or a colour to choose for the emblem.
public sealed class ClanMarkItem : Component
{
    const string Swatch = "3_3_white";

    [Stored] public Sprite uiSprite;
    [Stored] public Toggle chosen;

    public ClanMarkSampleInfo data = new(eClanMarkType.Mark1, 0);

    public void SetItem(ClanMarkSampleInfo? info)
    {
        if (info == null) return;
        data = info;
        if (info.type is eClanMarkType.Mark1 or eClanMarkType.Mark2) uiSprite.SpriteName = ClanUtil.GetMarkSprite(info.type, info.index);
        else (uiSprite.SpriteName, uiSprite.Color) = (Swatch, ClanUtil.GetMarkColor(info.type, info.index));
        if (PopClan_ChangeMark.clanMark_selected[info.type] == info.index) chosen.Value = true;
    }

    [Handler]
    public void OnClick_ClanMarkItem()
    {
        var editor = PopClan_ChangeMark.instance;
        if (editor == null) return;
        editor.SetMarkIndex(data.type, data.index);
        editor.RefreshUI_Preview();
    }
}
