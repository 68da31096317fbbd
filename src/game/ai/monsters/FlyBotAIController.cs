/*
 * Sets a flying body's avoid-dead-state flag and path turning speed on possession, and triggers
 * its hurt animation when it is hit off a path.
 */
namespace Game;

// Drives a machine that flies.
public class FlyBotAIController : GeneralBotAIController
{
    [Stored] public float droneRotateLerpSpeed = 1;

    public override void Possess(GameCharacter? target)
    {
        base.Possess(target);
        if (target == null) return;
        target.bAvoidDeadState = true;
        // The base call has just looked up moveByMakePath, so it must come first.
        if (moveByMakePath != null) moveByMakePath.lerpSpeed = droneRotateLerpSpeed;
    }

    public override void OnCharacterAttacked(GameActor? attacker, DamageInstance? dmgInstance)
    {
        base.OnCharacterAttacked(attacker, dmgInstance);
        if (!Body.IsDead() && !StartMoveByPath && Body.Animator != null) Body.Animator.SetTrigger("Damage");
    }
}
