namespace Game;

// To the goal of the match: who takes the lead, and the last kills of either side. Alone against all, the other side is whoever is best.
public sealed partial class GameUI
{
    const int OursText = 28930, TheirsText = 28931, LeadersText = 28932, MatchPointText = 28933, TheirPointText = 28934, LeadersPointText = 28935,
        NextWinsText = 28936, LeadText = 28937, LostLeadText = 28938, SecondText = 28982;
    const float CallSeconds = 2.2f;

    int ours, theirs, goalOfRace, leading;      // the last: 1 if it is my side that was ahead last, -1 if it was the other
    int leadCall;                       // the number of the last call of who leads
    float ledAt = float.NegativeInfinity;
    (int Ours, int Theirs) lowest;      // the score at which my team was nearest to losing
    float nearestToLosing;              // their lead there, as a part of what they lacked

    (int Ours, int Theirs)? myRounds;       // the rounds, if the last one was won by my kill

    public void NoteRound(int ours, int theirs, bool byLastKill) => myRounds = byLastKill && lastShot?.Killer == Registry.MyPlayer ? (ours, theirs) : null;

    // The score, if I have won the match by its last kill: it reached the goal, or kept us ahead until the time was up, or ended the last round.
    public (int Ours, int Theirs)? MyDecision => myRounds ??
        (lastShot?.Killer == Registry.MyPlayer && ours > theirs && (ours >= goalOfRace || ours == theirs + 1) ? (ours, theirs) : null);

    // The score from which my team has come back to win, and the last one.
    public (int Ours, int Theirs, int OursAtLast, int TheirsAtLast)? Comeback =>
        lowest != default && ours > theirs ? (lowest.Ours, lowest.Theirs, ours, theirs) : null;

    public void TellRace(int red, int blue, int goal)
    {
        bool inTeams = Util.IsTeamPlay(), amRed = TeamTint.IsMySide((int)ETeam.Red);
        var (mine, others) = inTeams ? amRed ? (red, blue) : (blue, red) : (MySoldier is CharacterHuman me ? me.kill : 0, MostKillsOfOthers());
        bool haveWeScored = mine > ours, haveTheyScored = others > theirs;
        (ours, theirs, goalOfRace) = (mine, others, goal);
        if (inTeams && theirs < goal) NoteLowest();
        if (GetUIWnd(eUIWndType.Score) is UIWnd_Score score) score.Beat(goal - ours, goal - theirs);
        bool hasChanged = HasLeadChanged();
        if (uiNews.Number == leadCall && (hasChanged || ours == theirs)) uiNews.SetVisible(false);     // it is no longer true
        int left = goal - (haveWeScored ? ours : theirs);
        if (!haveWeScored && !haveTheyScored || left <= 0 || ours >= goal || theirs >= goal) return;
        if (left <= VersusMode.LastKills) CallLastKills(haveWeScored, left, inTeams);
        else if (hasChanged && inTeams && Math.Max(ours, theirs) < goal - VersusMode.LastKills) CallLead();        // alone, he reads his place anyway
    }

    void NoteLowest()
    {
        const float WorthTelling = .5f;
        float near = (theirs - ours) / (float)(goalOfRace - theirs);
        if (near > WorthTelling && near > nearestToLosing) (nearestToLosing, lowest) = (near, (ours, theirs));
    }

    enum Scored { Mine, Theirs, Level, SecondToMe }      // what the last kill has made of the race; the last: alone, another comes nearer to me

    void CallLastKills(bool areOurs, int left, bool inTeams)
    {
        var scored = ours == theirs ? Scored.Level : areOurs ? Scored.Mine : inTeams || ours < theirs ? Scored.Theirs : Scored.SecondToMe;
        var (text, number, color, sound) = (scored, left) switch
        {
            (Scored.Level, 1) => (NextWinsText, left, Theme.Signal, Cue.Go),
            (Scored.Mine, 1) => (MatchPointText, left, Theme.Signal, Cue.Go),
            (Scored.Level or Scored.Mine, _) => (OursText, left, Theme.Signal, Cue.BombBeep),
            (Scored.SecondToMe, _) => (SecondText, ours - theirs, Theme.Ember, Cue.BombBeep),
            (_, 1) => (inTeams ? TheirPointText : LeadersPointText, left, Theme.Ember, Cue.Warning),
            _ => (inTeams ? TheirsText : LeadersText, left, Theme.Ember, Cue.BombBeep),
        };
        uiNews.Call(Text(text, number, BestOfOthers()?.ShownName ?? ""), CallSeconds, color);
        Util.PlaySound(sound, UISound.Trigger.Custom);
    }

    bool HasLeadChanged()
    {
        int now = Math.Sign(ours - theirs), before = leading;
        if (now != 0) leading = now;
        return now != 0 && before == -now;
    }

    // A few times a match at most.
    void CallLead()
    {
        const float Pause = 45;
        if (Clock.Now < ledAt + Pause) return;
        ledAt = Clock.Now;
        leadCall = uiNews.Call(Text(leading > 0 ? LeadText : LostLeadText), CallSeconds, leading > 0 ? Theme.Signal : Theme.Ember);
    }

    static int MostKillsOfOthers() => BestOfOthers()?.GameCharacter is CharacterHuman best ? best.kill : 0;

    static Player? BestOfOthers()
    {
        (Player? best, int most) = (null, -1);
        foreach (var player in Registry.BattleRoom.Players)
            if (player != Registry.MyPlayer && player.GameCharacter is CharacterHuman soldier && soldier != null && soldier.kill > most)
                (best, most) = (player, soldier.kill);
        return best;
    }
}
