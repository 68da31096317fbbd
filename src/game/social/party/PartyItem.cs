/*
 * Draws one place of the party's room, either closed or with its member's figure, rank, clan, VIP
 * level and gun. Init finds the controls and has to run before the first SetItem, which takes a
 * member or null and redraws the whole place. The member stays in data, from which OnClick_Item
 * opens a record. Who leads is read from Registry.PartyInviteInfo at the time of the redraw, so a
 * new room master needs another SetItem on the places concerned.
 */
namespace Game;

// A place in the party's room, and who has taken it.
public sealed class PartyItem : Component
{
    [Stored]
    public sealed class UI_PartyInfo : ControlHelper
    {
        [RunTime] public SceneObject closed, taken, roomMaster, ready, vip;
        [RunTime] public Sprite figure, mainIcon, subIcon, gunIcon;
        [RunTime] public Label nickname, gunName, gunLevel, vip_level;
        [RunTime] public ClanBadge clan;

        public override void Init()
        {
            (closed, taken) = (Part("Closed"), Part("Taken"));
            (roomMaster, ready) = (Part("Taken/RoomMaster"), Part("Taken/Ready"));
            (vip, vip_level) = (Part("Taken/VIP_Bg"), Part<Label>("Taken/VIP_Bg/Label"));
            (figure, gunIcon) = (Part<Sprite>("Taken/Figure"), Part<Sprite>("Taken/Gun_Icon"));
            (mainIcon, subIcon) = (Part<Sprite>("Taken/Rank_Icon"), Part<Sprite>("Taken/Rank_Icon/Sub_Rank"));
            nickname = Part<Label>("Taken/Name_Txt");
            (gunName, gunLevel) = (Part<Label>("Taken/GunName_Txt"), Part<Label>("Taken/GunLevel_Txt"));
            clan = Part<ClanBadge>("Taken/Clan");
        }
    }

    [Stored] public UI_PartyInfo uiPartyInfo = new();

    public PartyMemberInfo? data;

    public void Init() => uiPartyInfo.Init();

    public void SetItem(PartyMemberInfo? item)
    {
        // Stored also when null, so that a click on a place just left no longer opens the record
        // of the one who left it.
        data = item;
        (uiPartyInfo.closed.Active, uiPartyInfo.taken.Active) = (item == null, item != null);
        // The texts and pictures of the last member may stay, since they lie under Taken, which is
        // now hidden. The next member overwrites them.
        if (item == null) return;
        ShowPerson(item);
        ShowGun(item);
        // The master shows only his own mark, even if his entry says that he is ready, because he
        // starts the match and does not wait for it.
        bool leads = Registry.PartyInviteInfo.IsRoomMaster(item.usn);
        (uiPartyInfo.roomMaster.Active, uiPartyInfo.ready.Active) = (leads, !leads && item.IsReady());
    }

    void ShowPerson(PartyMemberInfo member)
    {
        var ui = uiPartyInfo;
        ui.figure.SpriteName = UIUtil.GetFigure(member.charItemCode, member.gunItemCode);
        UIUtil.GetCurrRankTierAuto(Util.IsRankMatchPlay(), member.level, 0, (int)member.elo_point, (int)member.elo_ranking,
            ui.mainIcon, ui.subIcon, null, null, null, false);
        ui.nickname.Text = UIUtil.BBColor(member.nickname, member.nickname == Me.NickName ? GLOBAL.UI.BB_NICKNAME : GLOBAL.UI.BB_WHITE);
        (ui.vip.Active, ui.vip_level.Text) = (member.vip_Level != 0, "VIP " + member.vip_Level);
        ui.clan.Show(member.clanName, member.clanMark);
    }

    void ShowGun(PartyMemberInfo member)
    {
        // The item is needed for the name alone. If it is not found the name is empty, while the
        // icon and the level still come from the member's entry.
        var gun = GameFactory.FindItem(member.gunItemCode);
        uiPartyInfo.gunIcon.SpriteName = UIUtil.GetGunIcon(member.gunItemCode, "_m");
        uiPartyInfo.gunName.Text = gun == null ? "" : Text(gun.strRepresentNameLanguageTable);
        uiPartyInfo.gunLevel.Text = $"{Text(22125)} {member.gunLevel}";
    }

    [Handler]
    public void OnClick_Item()
    {
        if (data == null) return;
        // The number decides here, not the nickname. The player's own place opens his own record,
        // and any other fills the shared PvP_UserInfo before the window is asked for.
        if (data.usn == Me.USN)
        {
            PopPvPUserInfo.OpenMine();
            return;
        }
        int character = Util.GetFactoryIndexFromItemCode(data.charItemCode);
        PopPvPUserInfo.PvP_UserInfo.Init(data.usn, data.nickname, data.level, (int)data.exp, (int)data.elo_point, character);
        PopUps.PopUpClick(EPopUpMenu.POP_PvP_UserInfo);
    }
}
