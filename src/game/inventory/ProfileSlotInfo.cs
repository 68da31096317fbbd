/*
 * Fills a profile panel with the level, rank, experience and clan of an account, or with those of
 * the character who is shown for it. SetProfileSlotInformation chooses between the two and fetches
 * the data, from the friend while the friend page is open and from the player otherwise.
 * SetUserProfile and SetCharacterProfile share ShowAccount and ShowProgress, and both fall back to
 * Init when a record is missing. Tick then rewrites the remaining time, and only on a panel whose
 * own type is Character.
 */
using System.Globalization;

namespace Game;

// Shows an account, or the character who is shown for it. It fills the widgets that its template has.
public sealed class ProfileSlotInfo : Component
{
    const int RemainPeriod = 500;       // milliseconds
    const int LevelText = 22125;

    [Stored] public EUIProfileSlot eProfileSlot;
    [Stored] public Label uiLevel, uiCodeName;
    [Stored] public Label? uiUserLevel;         // another one's account: the other level is his soldier's
    [Stored] public Label? uiName;
    [Stored] public Sprite uiRank, uiSubRank;
    [Stored] public Label uiLevelPercent;
    [Stored] public Label? uiMaxExp, uiCuExp;
    [Stored] public Gauge uiLevelGage_S;
    [Stored] public Label? uiWPoint, uiCPoint;
    [Stored] public SceneObject? uiClan;
    [Stored] public Sprite? uiClanMark1, uiClanMark2;
    [Stored] public Label? uiClanName, uiRemainTime;

    /// <summary>
    /// Starts at the earliest possible date, so the first Tick that gets this far refreshes at
    /// once.
    /// </summary>
    DateTime updateTime;

    static bool IsFriendView => LobbyUI.instance != null && LobbyUI.instance.isFriendPage;

    public static User GetUser() => IsFriendView ? Registry.FriendUser : Me;

    // In his skin, if he wears one.
    public static LobbyPlayer? GetLobbyPlayer(User? user = null)
    {
        // The open page, not this argument, decides below which register is searched, so a user
        // who is passed in has to fit the page.
        user ??= GetUser();
        long character = user.UserSkin != 0 ? user.UserSkin : user.lSelectedCharacterISN;
        return IsFriendView ? Registry.GetFriendLobbyPlayer(character) : Registry.GetLobbyPlayer(character);
    }

    public UserSlotType GetWeaponSlotMaster() => UserSlotType.Master;

    public void SetProfileSlotInformation(EUIProfileSlot type)
    {
        // None stands for the type that the template has set. If that is None as well, neither
        // branch runs and the widgets stay as they are.
        if (type == EUIProfileSlot.None) type = eProfileSlot;
        if (type == EUIProfileSlot.User) SetUserProfile(GetUser());
        else if (type == EUIProfileSlot.Character) SetCharacterProfile(GetUser(), GetLobbyPlayer());
    }

    // Empties the widget.
    public void Init()
    {
        ReadOnlySpan<Label?> labels =
            [uiName, uiLevel, uiUserLevel, uiCodeName, uiMaxExp, uiCuExp, uiLevelPercent, uiWPoint, uiCPoint, uiClanName, uiRemainTime];
        foreach (var label in labels) label.Show("");
        foreach (var sprite in (ReadOnlySpan<Sprite?>)[uiRank, uiSubRank, uiClanMark1, uiClanMark2]) sprite.Show("");
        uiLevelGage_S.Begin(0);
        uiClan.Show(false);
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
        ShowProgress(user.Level, EExpType.User, user.UserEXP);
    }

    public void SetCharacterProfile(User? user, LobbyPlayer? lPlayer)
    {
        var info = CharacterView.RecordOf(lPlayer);
        if (user == null || lPlayer == null || info == null)
        {
            Init();
            return;
        }
        ShowAccount(user);
        uiName.Show(info.strCharacterName);
        int exp = lPlayer.PlayerEXP, level = QZManager.GetLevelFromExp(info.eExpType, exp);
        ShowProgress(level, info.eExpType, exp);
        // The experience at which this level began. The table call gives what is missing to the
        // end of a level, below zero for one already passed. If level 3 runs from 1000 to 1500 and
        // exp is 1200, level 2 gives -200, so start is 1000 and the labels read 200 of 500. Level
        // 1 starts at 0.
        int start = level > 1 ? exp + QZManager.GetLeftExpFromExpTable(info.eExpType, exp, level - 1) : 0;
        uiCuExp.Show(Number(exp - start));
        uiMaxExp.Show(Number(exp + QZManager.GetLeftExpFromExpTable(info.eExpType, exp, level) - start));
        uiWPoint.Show(Number(QZManager.GetUserTotalPoint(GetWeaponSlotMaster(), EPointType.Weapon, EUIWeaponSlot.SlotA)));
        uiCPoint.Show(QZManager.GetCharacterDefPoint(lPlayer, 0, GetWeaponSlotMaster(), 0).ToString(CultureInfo.InvariantCulture));
        if (uiRemainTime == null) return;
        // Only a lent character has a time to show.
        uiRemainTime.Object.Active = lPlayer.IsExpiry;
        uiRemainTime.Text = lPlayer.remainTime;
    }

    void ShowAccount(User user)
    {
        uiCodeName.Show(user.NickName);
        uiUserLevel.Show(user != Me ? $"{Text(LevelText)} {user.Level}" : "");
        uiRank.Show(UIUtil.GetCurrRankIcon(user.Level, "S_"));
        uiSubRank.Show(UIUtil.GetCurrSubRankIcon(user.Level));
        // The clan is drawn only by a template that has all four of its widgets.
        if (uiClan == null || uiClanName == null || uiClanMark1 == null || uiClanMark2 == null) return;
        // The player's own clan is read from ClanUtil, another's from his user record; the
        // conversion gives both marks the same form.
        var (name, mark) = user != Me ? (user.clanName, user.clanMark)
            : (ClanUtil.myClan.clanName, ClanUtil.myClan.clanMarkInfo.ConvertToString());
        // An empty name means no clan: the block is hidden, and its old name and mark may stay in
        // it unseen.
        uiClan.Active = name != "";
        if (name == "") return;
        uiClanName.Text = name;
        UIUtil.SetClanMarkIcon(mark, uiClanMark1, uiClanMark2);
    }

    void ShowProgress(int level, EExpType type, int exp)
    {
        // A whole percentage, while the gauge takes a fraction: 37 becomes 0.37.
        int percent = QZManager.GetExpPercentFromExp(type, exp);
        uiLevel.Show(Number(level));
        uiLevelPercent.Show(percent > 0 ? percent + "%" : "");        // the empty bar says it
        uiLevelGage_S.Begin(percent * .01f);
    }

    static string Number(int number) => number.ToString(CultureInfo.InvariantCulture);

    protected override void Tick()
    {
        if (uiRemainTime == null || eProfileSlot != EUIProfileSlot.Character || Clock.Local < updateTime) return;
        updateTime = Clock.Local.AddMilliseconds(RemainPeriod);
        if (GetLobbyPlayer() is { } player) uiRemainTime.Text = player.remainTime;
    }
}
