namespace Game;

// Heals the player and whoever fights beside him when it is activated: after a hard fight nobody meets the next one half dead.
public sealed class Respite : GameActor
{
    public override void OnActorEvent(ActorEvent actorEvent)
    {
        base.OnActorEvent(actorEvent);
        if (actorEvent.eEventID != EActorEvent.Activate || Registry.MyCharacter is not CharacterHuman me) return;
        foreach (var fighter in me.teamInfo?.actorPlayers ?? [])
            if (fighter is CharacterHuman one && one != null) Heal(one);
    }

    static void Heal(CharacterHuman fighter)
    {
        if (fighter.IsDead() || fighter.CurrentStatus is not { } status || fighter.fHealth_s >= status.MaxHealth) return;
        fighter.SetCurrentHealth(status.MaxHealth);
        fighter.Healing();
    }
}
