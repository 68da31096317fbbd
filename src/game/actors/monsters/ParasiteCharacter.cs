namespace Game;

// A part of another character with a health of its own. What it loses, the other loses too.
public sealed class ParasiteCharacter : GameCharacter
{
    [Stored] public GameCharacter? parentCharacter;

    public override void StartActor()
    {
        base.StartActor();
        bAvoidDeadState = true;
    }

    public override void OnAttacked(GameActor? attacker, DamageInstance? dmgInstance, bool bNetWork)
    {
        if (dmgInstance == null || bGodMode || IsDead()) return;
        base.OnAttacked(attacker, dmgInstance, bNetWork);
        if (parentCharacter != null) parentCharacter.OnAttackedParasite(attacker, dmgInstance, bNetWork);
    }
}
