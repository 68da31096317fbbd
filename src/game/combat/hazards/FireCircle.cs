/*
 * Spreads a ring by scaling the object, and attacks enemies as its edge reaches them.
 * InitialFireCircle must run first: it stores the caster and the fire event, restores the scale
 * saved in Created and lists the living enemies other than guards. Tick then grows the ring, has
 * AttackEnemy deal with whoever is within its radius, and deactivates the object once the scale
 * reaches spreadDistance.
 */
using System.Numerics;

namespace Game;

// A ring of fire that spreads from its caster, and burns each enemy once as it passes him, unless he is in cover.
public sealed class FireCircle : Component
{
    const float CoverReach = 2;
    static readonly int coverState = Animator.Hash("Base Layer.Cover");

    [Stored] public float radiusRatio = 1;
    [Stored] public float correctionY_value;        // above the caster's feet
    readonly List<GameActor> enemies = [];          // not yet reached
    Vector3 originScale;
    bool bActive;
    float ingTime;
    ovSkillRange.FireEvent fireEvent;
    GameCharacter ownerChar;

    protected override void Created() => originScale = Object.LocalScale;

    public void InitialFireCircle(GameCharacter owner, ovSkillRange.FireEvent fireevent)
    {
        (ownerChar, fireEvent, ingTime, bActive) = (owner, fireevent, 0, true);
        Object.Position = owner.position + Vector3.UnitY * correctionY_value;
        Object.LocalScale = originScale;
        EnemySet(owner);
    }

    void EnemySet(GameCharacter owner)
    {
        enemies.Clear();
        if (owner.teamInfo == null) return;
        foreach (var enemy in owner.teamInfo.enemies)
            if (enemy != null && enemy.Object.Tag != GameTags.Guard && !enemy.IsDead()) enemies.Add(enemy);
    }

    protected override void Tick()
    {
        if (!bActive) return;
        ingTime += Clock.Delta;
        float scale = originScale.X + ingTime * fireEvent.BulletSpeed;
        Object.LocalScale = Object.LocalScale with { X = scale, Y = scale };
        // The scale is taken as a diameter, hence the half: from 1 at a BulletSpeed of 10, half a
        // second gives 6, and with a radiusRatio of 1 a radius of 3.
        if (ownerChar != null) AttackEnemy(radiusRatio * scale / 2);
        if (scale >= fireEvent.spreadDistance) bActive = Object.Active = false;
    }

    void AttackEnemy(float radius)
    {
        for (int i = 0; i < enemies.Count; i++)
        {
            var enemy = enemies[i];
            if (enemy == null || Vector3.Distance(enemy.position, Object.Position) > radius) continue;
            // Removed before the cover check, so whoever is in cover when the ring arrives is
            // spared for good; i-- keeps the next enemy from being skipped.
            enemies.RemoveAt(i--);
            if (IsNoCoverState(enemy))
                ownerChar.ExecuteAttackGameCharacter(enemy, fireEvent.damageInfo, enemy.position, Vector3.UnitY, EHitBox.None,
                    null, "", false);
        }
    }

    // Looks from the ring's height: along the floor itself a ray would graze it, or pass under a barrier.
    bool IsNoCoverState(GameActor actor)
    {
        var animator = actor.Object.Get<Animator>();
        if (animator == null || !animator.State(0).Is(coverState)) return true;
        var toCaster = ownerChar.position - actor.position;
        var from = actor.position + Vector3.UnitY * correctionY_value;
        // The ray ends at the caster if he is nearer than CoverReach, so that nothing behind him
        // counts as cover.
        return !Physics.Ray(from, toCaster, out _, MathF.Min(toCaster.Length(), CoverReach), GameRayCheckLayer.GroundLayerMask);
    }
}
