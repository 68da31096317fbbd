using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Game;

namespace Figures;

/// Whether attackers who are alive let their bomb be defused.
sealed class DefuseWatch
{
    const float WholeWork = 3.95f, Glimpse = .3f, Stumble = .1f;       // seconds
    const float Near = 20;      // metres

    CharacterHuman? defuser;
    float began, shotAt, firstShot, healthAtFirst;
    float toldAt = float.NaN;           // when the player's side was first warned of him
    int attackers, near;
    bool underFire;
    readonly List<string> story = [];

    /// Bombs defused while two attackers or more lived, and those of them whose defuser nobody shot at.
    public int Outnumbered { get; private set; }
    public int Ignored { get; private set; }

    /// Begun while two attackers or more lived, however often he was torn from it; and those of them who did not finish.
    public int Begun { get; private set; }
    public int Stopped { get; private set; }

    /// Begun with an attacker in sight who was shooting or near.
    public int Dared { get; private set; }

    /// Once a frame.
    public void Look(DemolitionMode mode, IEnumerable<CharacterHuman> soldiers)
    {
        var living = soldiers.Where(one => !one.IsDead()).ToList();
        bool burns = mode.playState == DemolitionMode.eGameState.RoundStart && mode.IsAlreadyBombInstalled();
        var worker = burns ? living.Find(one => one.WorksBomb && Util.IsDefenceTeam(one)) : null;
        if (mode.Raider != null && float.IsNaN(toldAt)) toldAt = Clock.Now;
        if (worker != defuser) Begin(mode, worker, living);
        else if (defuser == null && mode.Raider == null) toldAt = float.NaN;
        if (defuser == null) return;
        attackers = living.Count(Util.IsOffenceTeam);
        if (!living.Exists(one => one.eActionState == EActionState.Fire && one.Controller is MercenaryAIController mind && mind.targetChar == defuser)) return;
        if (shotAt == 0) firstShot = Clock.Now - began;
        shotAt += Clock.Delta;
    }

    void Begin(DemolitionMode mode, CharacterHuman? worker, List<CharacterHuman> living)
    {
        bool isDefused = defuser != null && Clock.Now > began + WholeWork;
        if (isDefused && attackers > 1) Outnumbered++;
        if (isDefused && attackers > 1 && shotAt < Glimpse) Ignored++;
        if (defuser != null && attackers > 1 && Clock.Now > began + Stumble)
        {
            Begun++;
            if (!isDefused) Stopped++;
            if (underFire) Dared++;
            story.Add($"{(isDefused ? "done" : defuser.IsDead() ? "killed" : "torn")} after {Clock.Now - began:0.0} s, {Clock.Now - toldAt:0.0} s from the word, "
                + $"{mode.CountdownTime:0} s left, {attackers} attackers{(GameRegistry.Current!.MyCharacter!.IsDead() ? "" : " with him")}, {near} near{(underFire ? ", in sight" : "")}, {(shotAt > 0 ? $"shot at from {firstShot:0.0} s for {shotAt:0.0} s" : "no shot")}, health {healthAtFirst:0} to {defuser.fHealth_s:0}");
        }
        (defuser, began, shotAt) = (worker, Clock.Now, 0);
        if (mode.Raider == null) toldAt = float.NaN;
        if (worker == null) return;
        healthAtFirst = worker.fHealth_s;
        attackers = living.Count(Util.IsOffenceTeam);
        near = living.Count(one => Util.IsOffenceTeam(one) && Vector3.Distance(one.position, worker.position) < Near);
        underFire = living.Exists(one => Util.IsOffenceTeam(one) && Vector3.Distance(one.position, worker.position) < Near
            && LineOfSight.IsFree(one.HeadPosition, worker.HeadPosition));
    }

    public override string ToString() => $"{Outnumbered} times defused before two attackers or more, {Ignored} times without a shot, {Stopped} of {Begun} stopped, "
        + $"{Dared} begun in sight of one ({string.Join("; ", story)})";
}
