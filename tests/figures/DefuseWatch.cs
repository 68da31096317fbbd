using System.Collections.Generic;
using System.Linq;
using Engine;
using Game;

namespace Figures;

/// Whether attackers who are alive let their bomb be defused.
sealed class DefuseWatch
{
    const float WholeWork = 3.95f, Glimpse = .3f;       // seconds

    CharacterHuman? defuser;
    float began, shotAt;
    int attackers;

    /// Bombs defused while two attackers or more lived, and those of them whose defuser nobody shot at.
    public int Outnumbered { get; private set; }
    public int Ignored { get; private set; }

    /// Once a frame.
    public void Look(DemolitionMode mode, IEnumerable<CharacterHuman> soldiers)
    {
        var living = soldiers.Where(one => !one.IsDead()).ToList();
        bool burns = mode.playState == DemolitionMode.eGameState.RoundStart && mode.IsAlreadyBombInstalled();
        var worker = burns ? living.Find(one => one.WorksBomb && Util.IsDefenceTeam(one)) : null;
        if (worker != defuser) Begin(worker);
        if (defuser == null) return;
        attackers = living.Count(Util.IsOffenceTeam);
        if (living.Exists(one => one.eActionState == EActionState.Fire && one.Controller is MercenaryAIController mind && mind.targetChar == defuser))
            shotAt += Clock.Delta;
    }

    void Begin(CharacterHuman? worker)
    {
        bool isDefused = defuser != null && Clock.Now > began + WholeWork;
        if (isDefused && attackers > 1) Outnumbered++;
        if (isDefused && attackers > 1 && shotAt < Glimpse) Ignored++;
        (defuser, began, shotAt) = (worker, Clock.Now, 0);
    }

    public override string ToString() => $"{Outnumbered} times defused before two attackers or more, {Ignored} times without a shot";
}
