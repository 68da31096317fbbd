using System.Collections.Generic;
using System.Linq;
using Engine;
using Game;

namespace Figures;

/// Whom the player has hit, and how many of them others kill while he still fires, or a moment later.
sealed class Spoils : iActorEventHandleInterface
{
    const float Soon = 2, NewFight = 5;      // seconds

    readonly CharacterHuman me;
    readonly Dictionary<CharacterHuman, float> hitAt = [];

    public int Fights { get; private set; }
    public int Lost { get; private set; }       // to others who killed his man
    public int Won { get; private set; }

    public Spoils(CharacterHuman me)
    {
        this.me = me;
        ActorEventListener.RegisterListener(EActorEvent.Attacked, this);
    }

    public void OnActorEvent(ActorEvent hit)
    {
        if (hit.instigator != me || hit.senderActor is not CharacterHuman victim || victim == me) return;
        if (Clock.Now > hitAt.GetValueOrDefault(victim, float.NegativeInfinity) + NewFight) Fights++;
        hitAt[victim] = Clock.Now;
    }

    /// Once a frame.
    public void Look()
    {
        foreach (var (victim, at) in hitAt.ToList())
        {
            if (!victim.IsDead()) continue;
            hitAt.Remove(victim);
            if (Clock.Now > at + Soon) continue;
            if (CharacterHuman.LastKiller == me) Won++;
            else Lost++;
        }
    }

    public override string ToString() => $"; of {Fights} whom he hit he killed {Won}, and others {Lost} within {Soon} s";
}
