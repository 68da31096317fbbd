/*
 * Tells how long the ranked season still runs and decides from that, and from the player's rank,
 * whether a ranked match may start. The remaining time is the end date minus the local clock, so a
 * missing season gives a negative span and counts as over. The settling check follows the stored
 * progress step instead, and may show a message or change the lobby page.
 */
using System.Globalization;

namespace Game;

// The season of ranked matches, by the device's clock. In its last hour the ranking is settled.
public static partial class Util
{
    const int FirstRankedRank = 2;

    static TimeSpan SeasonLeft => (Data.SeasonInfo?.endDate ?? default) - Clock.Local;

    /// <summary>
    /// The parts are components, not totals: 26 hours and 5 minutes left give 1, 2 and 5. At
    /// exactly zero the season is already over.
    /// </summary>
    public static bool GetPvPSeasonRemainTime(out int days, out int hours, out int minutes)
    {
        var left = SeasonLeft;
        (days, hours, minutes) = (left.Days, left.Hours, left.Minutes);
        return left > TimeSpan.Zero;
    }

    // True while the ranking is being settled: the player then goes back to the choice of modes.
    public static bool CheckSeasonResetTime(bool bSkipMessage)
    {
        var data = Data;
        if (data.SeasonResetProgress == ESeasonResetStep.Ten_Minutes_Left && !bSkipMessage)
        {
            // Counts down to the start of the settling, not to the season's end: with 95 minutes
            // left and 3600 seconds of settling it shows 35. Below one minute a text without a
            // number is used.
            int minutes = (int)(SeasonLeft.TotalMinutes - GLOBAL.SEASON_RESET_TIME / 60);
            Boxes.Popup_Messagebox(minutes < 1 ? GetStringLanguageTable(9155) : GetIntLanguageTable(9154, minutes));
        }
        if (data.SeasonResetProgress != ESeasonResetStep.InProgress) return false;
        var end = data.SeasonInfo?.endDate ?? default;
        string notice = string.Create(CultureInfo.InvariantCulture,
            $"{GetStringLanguageTable(9156)}[sup]({end.AddSeconds(-GLOBAL.SEASON_RESET_TIME):HH:mm} ~ {end:HH:mm})[/sup]");
        Boxes.Popup_Messagebox(UIUtil.BBColor(notice, GLOBAL.UI.BB_DEFAULT));
        var lobby = LobbyUI.instance;
        if (lobby != null) lobby.ChangeTargetPage(ELobbyPage.MultiMode, 0);
        return true;
    }

    public static CEP_RESULT CheckEnablePlay_RankMatch(CEP_TYPE type)
    {
        if (UIUtil.GetCurrRankIndex(GameRegistry.Current?.User.Level ?? 0) < FirstRankedRank) return CEP_RESULT.FAILED_Not_Rank;
        return !type.HasFlag(CEP_TYPE.Time) || GetPvPSeasonRemainTime(out _, out _, out _)
            ? CEP_RESULT.SUCCESS : CEP_RESULT.FAILED_Not_SeasonTime;
    }
}
