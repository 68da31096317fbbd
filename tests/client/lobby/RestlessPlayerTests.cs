/*
 * Feeds the lobby thousands of random touches, drags, words and Escapes, and fails on the first
 * exception that is logged. Fidget runs the loop and collects faults, while Act picks and performs
 * one deed and returns its name. The second test wraps Act so that the player is led through a
 * fixed round of windows instead of leaving them to chance.
 */
using System.Numerics;
using Game;

namespace WholeClient.Tests;

/// Somebody who touches whatever he sees, pulls at it, types anything and goes back: nothing in the program may fail.
public sealed class RestlessPlayerTests : PlayerOnServers
{
    const int Deeds = 2500;

    /// <summary>
    /// Includes a number too large for an int, colour markup, a quote mark, letters outside ASCII
    /// and nothing at all.
    /// </summary>
    static readonly string[] words = ["Abc", "한글", "999999999999", "[ff0000]x", "'; drop table", ""];

    /// <summary>
    /// The fixed seed gives the same sequence of choices each run, so a failure can be looked for
    /// again.
    /// </summary>
    readonly Random dice = new(7);

    [Fact]
    public void Nothing_in_the_lobby_fails_whatever_is_touched()
    {
        Visit("Falcon7");
        foreach (string code in (string[])["AR00601", "AM02001", "AR02561", "CZ00003", "CY00032", "TK05201", "EW05301", "FZ06201"])
            servers.Players.Give(Me.USN, code, 9);
        // The items were given on the server, so the client has to fetch them before there is
        // anything to touch.
        Assert.True(Ask(done => Data.UpdateUserBatchProcess(done)) && Ask(done => Data.GetCharacterInfo(done)));
        Fidget(Act);
    }

    // Whenever he is back on the first page, he opens the next of these.
    [Fact]
    public void Nor_in_the_windows_of_a_veteran_who_leads_a_clan()
    {
        // "Places/More" stands before each place that has to be unfolded first.
        string[] doors = ["Places/Clan", "Places/Quests", "Places/Clan", "Places/More", "Places/Dispatch", "Places/More", "Places/Event", "Places/More", "Places/Records"];
        var lobby = Visit("Falcon7");
        ClearTable();
        foreach (var (code, count) in ((string, int)[])[("AR00601", 3), ("CZ00003", 1), ("FE05901", 13000)])
            servers.Players.Give(Me.USN, code, count);
        Have(gold: 500_000, jewels: 900);
        Assert.True(Ask(done => Data.ReloadBelongings(done)) && Ask(done => Calls.GetClanCreation("Herons", "2_0_0_4", done)));
        Pass(TimeSpan.FromMinutes(3.5));
        int opened = 0;
        Fidget(() =>
        {
            if (lobby.GetCurrentPage() is not (ELobbyPage.MainLobby or ELobbyPage.MainClan)) lobby.OpenPage(ELobbyPage.MainLobby);
            string door = doors[opened % doors.Length];
            // With a popup open or the door out of sight he acts at random, and the same door
            // stays next in turn.
            if (GlobalUI.instance!.PopupCount > 0 || Sight.Find(door).Count == 0) return Act();
            opened++;
            Press(door);
            return door;
        });
        // More than nine doors opened means the whole round was made at least once.
        Assert.True(opened > doors.Length);
    }

    void Fidget(Func<string> act)
    {
        string deed = "";
        var faults = new List<string>();
        // The lambda reads deed when a fault is logged, so the message names the last deed that
        // was completed. One fault ends the loop.
        Log.Sink = (message, trace, kind) => { if (kind == LogKind.Exception) faults.Add($"{deed}: {message}\n{trace}"); };
        for (int i = 0; i < Deeds && faults.Count == 0; i++)
        {
            deed = act();
            client.Frames(dice.Next(1, 6));
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    string Act()
    {
        if (dice.Next(20) == 0)
        {
            Input.FeedKey(Key.Escape, true);
            client.Frames();
            Input.FeedKey(Key.Escape, false);
            return "Escape";
        }
        if (Input.TextFocus != null && dice.Next(4) == 0)
        {
            Input.FeedText(words[dice.Next(words.Length)]);
            return "typing";
        }
        var areas = Scene.All<TouchArea>();
        if (areas.Count == 0) return "waiting";
        var at = Sight.Middle(areas[dice.Next(areas.Count)]);
        // What lies at the spot may be another object on top of the chosen area, so the name is
        // taken from what is really hit.
        var touched = Pointing.At(at);
        string name = touched == null ? "nothing" : Sight.Path(touched.Object);
        Input.FeedPointer(at);
        client.Frames();
        Input.FeedKey(Key.MouseLeft, true);
        client.Frames(dice.Next(1, 3));
        // One press in eight is pulled up to 200 units away before it is let go, which makes it a
        // drag.
        if (dice.Next(8) == 0)
        {
            Input.FeedPointer(at + new Vector2(dice.Next(-200, 200), dice.Next(-200, 200)));
            client.Frames(2);
        }
        // No frame runs here; Fidget's frames after the deed let the client see the release.
        Input.FeedKey(Key.MouseLeft, false);
        return name;
    }
}
