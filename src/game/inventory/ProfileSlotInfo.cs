using System.Globalization;

namespace Game;

// Shows an account, or the character who is shown for it. It fills the widgets that its template has.
public sealed class ProfileSlotInfo : Component
{
    const int RemainPeriod = 500;       // milliseconds

    [Stored] public EUIProfileSlot eProfileSlot;
    [Stored] public Label? uiName, uiLevel, uiCodeName;
    [Stored] public Sprite? uiRank, uiSubRank;
    [Stored] public Label? uiMaxExp, uiCuExp, uiLevelPercent;
    [Stored] public Gauge? uiLevelGage_S;
    [Stored] public Label? uiWPoint, uiCPoint;
    [Stored] public SceneObject? uiClan;
    [Stored] public Sprite? uiClanMark1, uiClanMark2;
    [Stored] public Label? uiClanName, uiRemainTime;

    DateTime updateTime;

    static bool IsFriendView => LobbyUI.instance != null && LobbyUI.instance.isFriendPage;
    static User ShownUser => IsFriendView ? Registry.FriendUser : Me;

    // In his skin, if he wears one.
    static LobbyPlayer? ShownPlayer
    {
        get
        {
            var user = ShownUser;
            long character = user.UserSkin != 0 ? user.UserSkin : user.lSelectedCharacterISN;
            return IsFriendView ? Registry.GetFriendLobbyPlayer(character) : Registry.GetLobbyPlayer(character);
        }
    }

    public UserSlotType GetWeaponSlotMaster() => UserSlotType.Master;

    public void SetProfileSlotInformation(EUIProfileSlot type)
    {
        if (type == EUIProfileSlot.None) type = eProfileSlot;
        if (type == EUIProfileSlot.User) SetUserProfile(ShownUser);
        else if (type == EUIProfileSlot.Character) SetCharacterProfile(ShownUser, ShownPlayer);
    }

    // Empties the widget.
    public void Init()
    {
        foreach (var label in (ReadOnlySpan<Label?>)[uiName, uiLevel, uiCodeName, uiMaxExp, uiCuExp, uiLevelPercent, uiWPoint, uiCPoint, uiClanName, uiRemainTime]) Show(label, "");
        foreach (var sprite in (ReadOnlySpan<Sprite?>)[uiRank, uiSubRank, uiClanMark1, uiClanMark2]) Show(sprite, "");
        if (uiLevelGage_S != null) uiLevelGage_S.Value = 0;
        if (uiClan != null) uiClan.Active = false;
        if (uiRemainTime != null) uiRemainTime.Object.Active = false;
    }

    public void SetUserProfile(User? user)
    {
        if (user == null)
        {
            Init();
            return;
        }
        ShowAccount(user);
        ShowProgress(user.Level, EExpType.User, user.UserEXP, "");
    }

    public void SetCharacterProfile(User? user, LobbyPlayer? lPlayer)
    {
        var info = lPlayer?.CharacterInvenData is { } owned ? GameFactory.Find<ovCharacterInfo>(QZManager.GetFactoryIndexFromItemCode(owned.itemcode)) : null;
        if (user == null || lPlayer == null || info == null)
        {
            Init();
            return;
        }
        ShowAccount(user);
        Show(uiName, info.strCharacterName);
        int exp = lPlayer.PlayerEXP, level = QZManager.GetLevelFromExp(info.eExpType, exp);
        ShowProgress(level, info.eExpType, exp, "%");
        int start = level > 1 ? exp + QZManager.GetLeftExpFromExpTable(info.eExpType, exp, level - 1) : 0;
        Show(uiCuExp, Number(exp - start));
        Show(uiMaxExp, Number(exp + QZManager.GetLeftExpFromExpTable(info.eExpType, exp, level) - start));
        Show(uiWPoint, Number(QZManager.GetUserTotalPoint(GetWeaponSlotMaster(), EPointType.Weapon, EUIWeaponSlot.SlotA)));
        Show(uiCPoint, QZManager.GetCharacterDefPoint(lPlayer, 0, GetWeaponSlotMaster(), 0).ToString(CultureInfo.InvariantCulture));
        if (uiRemainTime == null) return;
        uiRemainTime.Object.Active = lPlayer.IsExpiry;
        uiRemainTime.Text = lPlayer.remainTime;
    }

    void ShowAccount(User user)
    {
        Show(uiCodeName, user.NickName);
        Show(uiRank, UIUtil.GetCurrRankIcon(user.Level, "S_"));
        Show(uiSubRank, UIUtil.GetCurrSubRankIcon(user.Level));
        if (uiClan == null || uiClanName == null || uiClanMark1 == null || uiClanMark2 == null) return;
        var (name, mark) = user != Me ? (user.clanName, user.clanMark) : (ClanUtil.myClan.clanName, ClanUtil.myClan.clanMarkInfo.ConvertToString());
        uiClan.Active = name != "";
        if (name == "") return;
        uiClanName.Text = name;
        UIUtil.SetClanMarkIcon(mark, uiClanMark1, uiClanMark2);
    }

    void ShowProgress(int level, EExpType type, int exp, string unit)
    {
        int percent = QZManager.GetExpPercentFromExp(type, exp);
        Show(uiLevel, Number(level));
        Show(uiLevelPercent, percent + unit);
        if (uiLevelGage_S != null) uiLevelGage_S.Value = percent * .01f;
    }

    static string Number(int number) => number.ToString(CultureInfo.InvariantCulture);

    static void Show(Label? label, string text)
    {
        if (label != null) label.Text = text;
    }

    static void Show(Sprite? sprite, string name)
    {
        if (sprite != null) sprite.SpriteName = name;
    }

    protected override void Tick()
    {
        if (uiRemainTime == null || eProfileSlot != EUIProfileSlot.Character || Clock.Local < updateTime) return;
        updateTime = Clock.Local.AddMilliseconds(RemainPeriod);
        if (ShownPlayer is { } player) uiRemainTime.Text = player.remainTime;
    }
}
