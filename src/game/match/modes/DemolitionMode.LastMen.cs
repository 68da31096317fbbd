using static Game.GLOBAL.INGAME;

namespace Game;

// Whoever is the last of his side, and what he makes of it.
public partial class DemolitionMode
{
    const int LastManText = 9185, LastMateText = 9197, EnemiesText = 9202;
    const int Outnumbered = 2;          // one against one is a duel

    readonly (Player? Who, int Against)[] lastMen = new (Player?, int)[MAX_TEAM];       // by team; and how many enemies lived when he was left
    int lastManNotice;                  // its number
    int enemiesTold;                    // how many he has against him, as he was told
    Player? lastManTold;                // it is said once

    // The last of my side, while he lives.
    public Player? LastOfMine => Registry.MyPlayer is { TeamID: >= 0 and < MAX_TEAM } me && lastMen[me.TeamID].Who is { } last && Lives(last) ? last : null;

    // While no bomb burns the round is about him, unless I am alone and had better plant one.
    public bool HuntsLastEnemy => Registry.MyPlayer is { TeamID: >= 0 and < MAX_TEAM } me && BurningBomb == null && OnlyOneOf(1 - me.TeamID) != null
        && (Util.IsDefenceTeam(me) || LastOfMine != me);

    void WatchLastMen()
    {
        for (int team = 0; team < MAX_TEAM; team++)
            if (lastMen[team].Who == null && OnlyOneOf(team) is { } last) lastMen[team] = (last, CountLiving(1 - team));
    }

    // Whoever has won the round though he was left alone against several.
    void HonourLoneVictor(int winner)
    {
        if (lastMen[winner] is not ({ } victor, >= Outnumbered and var against) || !Lives(victor)) return;
        if (victor == Registry.MyPlayer) victor.Report?.NoteWonAlone(against);
        if (Hud != null && Util.IsWinTeam((ETeam)winner)) Hud.TellLoneVictor(victor, against);
    }

    void TellLastMan(GameUI hud)
    {
        const float CallSeconds = 2.2f, ReadSeconds = 5;
        if (hud.GetUIWnd(eUIWndType.SimpleNotice) is not UIWnd_SimpleNotice notice || LastOfMine is not { } last) return;
        int enemies = CountLiving(1 - last.TeamID), before = enemiesTold;
        enemiesTold = enemies;
        if (enemies > 0 && enemies < before) hud.uiNews.Call(Text(EnemiesText, enemies), CallSeconds, Theme.Signal);
        if (notice.IsVisible() ? notice.Number != lastManNotice || enemies == before : last == lastManTold) return;
        string who = last == Registry.MyPlayer ? Text(LastManText) : Text(LastMateText, last.ShownName);
        ShowNotice($"{who} {Text(EnemiesText, enemies)}", ReadSeconds);
        (lastManNotice, lastManTold) = (notice.Number, last);
    }

    static bool Lives(Player player) => player.GameCharacter != null && !player.GameCharacter.IsDead();

    static Player? OnlyOneOf(int team)
    {
        Player? only = null;
        foreach (var player in Registry.BattleRoom.Players)
            if (player.TeamID == team && Lives(player))
            {
                if (only != null) return null;
                only = player;
            }
        return only;
    }

    static int CountLiving(int team)
    {
        int count = 0;
        foreach (var player in Registry.BattleRoom.Players)
            if (player.TeamID == team && Lives(player)) count++;
        return count;
    }
}
