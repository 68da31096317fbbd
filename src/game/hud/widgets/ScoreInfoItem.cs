/*
 * Fills one row of a score list from a player. Init hands the row's object to the helper, which
 * finds its parts and hides the row; SetItem then shows it, and can be called again for another
 * player. ShowPlace writes to the same label as SetItem, so it has to come second if its number is
 * to stay.
 */
namespace Game;

// One participant in a list of scores. A layout may leave out place, rank, clan, team and state.
public sealed class ScoreInfoItem : Component
{
    const int LeftText = 9173, KilledText = 9187;

    public sealed class UI_BasicInfo : ControlHelper
    {
        public Label nickName, kill, death, assist, clanName, escaped_Text;
        public Sprite faceIcon, gunIcon, clanMark1, clanMark2;
        public Label? ranking;
        public Sprite? mainIcon, subIcon;
        public SceneObject? myInfoSelected, clan, teamColor_R, teamColor_B, escaped_User;
        public float nickname_Y;

        public override void Init()
        {
            (myInfoSelected, ranking, nickName) = (Part("My_Info_Select"), Part<Label>("Ranking_Txt"), Part<Label>("User_Name_Txt"));
            (faceIcon, gunIcon) = (Part<Sprite>("Face_Icon"), Part<Sprite>("ICON_GUN"));
            (mainIcon, subIcon) = (Part<Sprite>("Rank_Icon"), Part<Sprite>("Rank_Icon/Sub_Rank"));
            (kill, death, assist) = (Part<Label>("KDA/Kill_D_Txt"), Part<Label>("KDA/Dead_D_Txt"), Part<Label>("KDA/Assist_D_Txt"));
            (clan, clanName) = (Part("Clan"), Part<Label>("Clan/ClanName_Txt"));
            (clanMark1, clanMark2) = (Part<Sprite>("Clan/ClanMark/Mark1"), Part<Sprite>("Clan/ClanMark/Mark2"));
            (teamColor_R, teamColor_B) = (Part("Team_Color_R"), Part("Team_Color_B"));
            (escaped_User, escaped_Text) = (Part("Escaped_User"), Part<Label>("Escaped_User/Escaped_Text"));
            // The height the layout gives the name, read before SetData can move it.
            nickname_Y = nickName.Object.LocalPosition.Y;
            Show(clan, false);
            mainGO.Active = false;
        }

        public void SetData(Player player)
        {
            mainGO.Active = true;
            nickName.Text = player.ShownName;
            // Without a clan the name goes to 0; with one it returns to the stored height, as the
            // row may have shown somebody without a clan before.
            nickName.Object.LocalPosition = nickName.Object.LocalPosition with { Y = player.clanName == "" ? 0 : nickname_Y };
            if (ranking != null) ranking.Text = player.GameResultRanking.ToString();
            // The rest is read from a CharacterHuman: without one, only name and ranking are
            // written and the other parts keep their last state.
            if (player.GameCharacter is not CharacterHuman soldier) return;
            (kill.Text, death.Text, assist.Text) = (soldier.kill.ToString(), soldier.death.ToString(), soldier.assist.ToString());
            (faceIcon.SpriteName, gunIcon.SpriteName) = (UIUtil.GetCharIcon(player, "Slot"), UIUtil.GetGunIcon(player, "_m"));
            UIUtil.GetCurrRankTierAuto(
                Util.IsRankMatchPlay(), player.Level, 0, player.EloPoint, player.EloRanking, mainIcon, subIcon, null, null, null, false);
            Show(myInfoSelected, player == Registry.MyPlayer);
            Show(teamColor_R, Util.IsTeamPlay() && player.TeamID == (int)ETeam.Red);
            Show(teamColor_B, Util.IsTeamPlay() && player.TeamID == (int)ETeam.Blue);
            ShowClan(player);
            ShowState(soldier);
        }

        void ShowClan(Player player)
        {
            // False for a player without a clan and for a layout without the part.
            if (!Show(clan, player.clanName != "")) return;
            clanName.Text = player.clanName;
            UIUtil.SetClanMarkIcon(player.clanMark, clanMark1, clanMark2);
        }

        void ShowState(CharacterHuman soldier)
        {
            bool isOutOfRound = soldier.IsDead() && Util.IsDemolitionModePlay() && Registry.IsMultiGamePlayStart;
            // Stays false where the layout lacks the part, even for somebody who has escaped, and
            // the gun icon then stays.
            bool saysSo = Show(escaped_User, soldier.IsEscaped || isOutOfRound);
            gunIcon.Object.Active = !saysSo;        // it has the same place
            // Escaping goes before dying: a dead player who has also escaped gets LeftText.
            if (saysSo) escaped_Text.Text = Text(soldier.IsEscaped ? LeftText : KilledText);
        }

        /// <summary>
        /// An assignment yields the value assigned, so this is true only for a part that exists and
        /// was just switched on.
        /// </summary>
        static bool Show(SceneObject? part, bool shown) => part != null && (part.Active = shown);
    }

    public readonly UI_BasicInfo uiBasicInfo = new();

    public void Init()
    {
        // Comes first, because the helper's Init already uses mainGO.
        uiBasicInfo.mainGO = Object;
        uiBasicInfo.Init();
    }

    public void SetItem(Player item) => uiBasicInfo.SetData(item);

    // Within a team nobody has a ranking of his own.
    public void ShowPlace(int place)
    {
        if (uiBasicInfo.ranking != null) uiBasicInfo.ranking.Text = place.ToString();
    }
}
