using System;
using System.Linq;
using Engine;
using Game;

namespace Figures;

/// Whether there is something to tell of a match: who was ahead when, and how the player fared when he was badly hurt.
sealed class MatchStory(CharacterHuman me)
{
    const float LongHurt = 6;           // seconds
    const int Lead = 2;                 // kills: less is no lead yet
    const float AlmostDead = 100;       // of his health

    int ahead, turns, worst, spells, helped;
    float hurtFor, waited, longestWait, dyingFor, longestDying, allDying;
    bool isLed;

    int Margin => GameInfo.Current!.teamInfos[me.TeamID].TeamScore - GameInfo.Current.teamInfos[1 - me.TeamID].TeamScore;

    /// Once a frame.
    public void Look()
    {
        if (GameUI.instance == null || GameInfo.Current == null) return;
        if (Util.IsTeamPlay()) LookAtScore();
        LookAtHealth(GameUI.instance);
        LookAtLastBreath();
        LookAtWaiting(GameUI.instance);
    }

    void LookAtScore()
    {
        worst = Math.Min(worst, Margin);
        if (Math.Abs(Margin) < Lead || Math.Sign(Margin) == ahead) return;
        if (ahead != 0) turns++;
        ahead = Math.Sign(Margin);
    }

    void LookAtHealth(GameUI hud)
    {
        bool isHurt = !me.IsDead() && me.CurrentStatus is { } full && me.fHealth_s < full.MaxHealth / 3;
        if (isHurt)
        {
            hurtFor += Clock.Delta;
            isLed |= hud.lead.Aim == Game.Lead.Aims.Box;
            return;
        }
        if (hurtFor > LongHurt)
        {
            spells++;
            if (isLed) helped++;
        }
        (hurtFor, isLed) = (0, false);
    }

    void LookAtLastBreath()
    {
        if (me.IsDead() || me.fHealth_s >= AlmostDead) dyingFor = 0;
        else
        {
            longestDying = MathF.Max(longestDying, dyingFor += Clock.Delta);
            allDying += Clock.Delta;
        }
    }

    // In vain: nobody has come near.
    void LookAtWaiting(GameUI hud)
    {
        bool waits = hud.Advice == Advice.Stay && !me.IsDead();
        if (!waits) waited = 0;
        else longestWait = MathF.Max(longestWait, waited += Clock.Delta);
    }

    public override string ToString() => (!Util.IsTeamPlay() ? "" : $", {GameInfo.Current!.teamInfos[me.TeamID].TeamScore} : "
        + $"{GameInfo.Current.teamInfos[1 - me.TeamID].TeamScore}, the lead changed {turns} times, {-worst} behind at worst")
        + $"; badly hurt {spells} times, {helped} times led to a box; "
        + $"almost dead for {allDying:0} s, at most {longestDying:0} s in a row; told to stay for {longestWait:0.0} s";
}
