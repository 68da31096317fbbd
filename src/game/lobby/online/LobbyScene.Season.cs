/*
 * Counts down to the end of the season and then fetches the data of the new one.
 * Process_SeasonReset takes Data.SeasonResetProgress from None through Ten_Minutes_Left to
 * InProgress; Do_SeasonReset loads season, user and record one after another and only then sets
 * Completed.
 */
using static Game.ESeasonResetStep;

namespace Game;

public sealed partial class LobbyScene
{
    // Tells the lobby when the season is about to end, and loads the new one.
    Steps Process_SeasonReset()
    {
        // In seconds: 10800, 4200 and 3600. With 5000 left the task sleeps 800, then looks every 5
        // seconds; above 10800 it ends at once.
        const float Look = 180 * 60, Soon = 70 * 60, Now = 60 * 60;
        Data.SeasonResetProgress = None;
        if (Left() <= 0)
        {
            yield return Wait.For(Do_SeasonReset());
            yield break;
        }
        if (Left() > Look) yield break;
        if (Left() > Soon) yield return Wait.Seconds(Left() - Soon);
        for (float left; (left = Left()) > 0;)
        {
            if (left <= Soon) Data.SeasonResetProgress = left <= Now ? InProgress : Ten_Minutes_Left;
            yield return Wait.Seconds(5);
        }
        yield return Wait.For(Do_SeasonReset());
        Boxes.Popup_Messagebox(Text(9152));
    }

    // Seconds. Without a season there is nothing to wait for.
    static float Left() => Data.SeasonInfo is { } season ? (float)(season.endDate - Clock.Local).TotalSeconds : float.MaxValue;

    static Steps Do_SeasonReset()
    {
        var calls = Protocols;
        yield return Wait.For(calls.GetSeasonInfo(static _ => { }));
        yield return Wait.For(calls.GetUserInfo(Me.USN, static _ => { }));
        yield return Wait.For(Data.GetMyPvPRecord(static _ => { }));
        Data.SeasonResetProgress = Completed;
    }
}
