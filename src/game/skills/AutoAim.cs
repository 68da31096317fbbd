/*
 * Chooses an enemy by its distance on the screen, then turns the owner's aim and the cross-hair to
 * it. FindTarget makes the choice and leaves it in Target; FollowTarget only reads it, so the same
 * enemy is followed until Target is set again.
 */
using System.Numerics;

namespace Game;

// Takes my player's shots and cross-hair to the enemy nearest the middle of the screen.
public sealed class AutoAim(CharacterHuman owner)
{
    const int ChestPoint = 1;
    /// <summary>
    /// On a screen 1000 pixels high the search circle has a radius of 500 at rest and 800 while
    /// firing.
    /// </summary>
    const float RestingReach = .5f, FiringReach = .8f;      // in heights of the screen

    public GameActor? Target;

    // Picks the target anew, and answers where to fire.
    public Vector3 FindTarget()
    {
        // Cleared first, so that an early return leaves no old target to follow.
        Target = null;
        var weapon = owner.currentWeapon;
        if (!owner.IsMyPlayerActor() || weapon == null) return Vector3.Zero;
        Target = NearestOnScreen(weapon.InFireState ? FiringReach : RestingReach);
        owner.bTargetAimed = Target != null;
        // Without a target the weapon's own destination stands.
        if (Target == null) return weapon.vFireDest;
        // Has to come after the search, which clears this flag on the enemies it measures.
        Target.bTarget = true;
        return Target.GetAimTarget(ChestPoint);
    }

    GameActor? NearestOnScreen(float reach)
    {
        var camera = Camera.Main;
        if (camera == null || owner.teamInfo == null) return null;
        float radius = reach * camera.PixelHeight, best = float.MaxValue;
        GameActor? nearest = null;
        foreach (var enemy in owner.teamInfo.enemies)
        {
            // CanBePicked goes first because it holds the null check, and the ray cast last, so
            // that it is spent only on enemies that passed the rest.
            if (!CanBePicked(enemy) || enemy is not GameCharacter || owner.CheckRaycastHitOnWall(enemy)) continue;
            enemy.bTarget = false;
            var seen = camera.WorldToScreen(enemy.collisionCenter);
            float distance = Vector2.Distance(new(seen.X, seen.Y), Screen.Size / 2);
            // Points behind the camera can also project near the middle, hence the test of Z.
            // Within a radius of 500, enemies at 450 and 300 yield the one at 300; at equal
            // distance the earlier one stays.
            if (seen.Z > 0 && distance < best && distance <= radius) (nearest, best) = (enemy, distance);
        }
        return nearest;
    }

    // Whether a gun skill may choose this enemy by itself.
    internal static bool CanBePicked(GameActor enemy) =>
        enemy != null && enemy.Object.ActiveInTree && !enemy.IsDead() && !enemy.bUnScaning && !enemy.IsCloacking()
        && enemy.Object.Tag != GameTags.Target;

    public void FollowTarget()
    {
        var hud = GameUI.instance;
        if (Target == null)
        {
            if (hud != null) hud.InitAimUIPosition();
            return;
        }
        var point = Target.GetAimTarget(ChestPoint);
        // The direction starts where the weapon fires from. Only the turning depends on
        // bEnableFire; the cross-hair follows the target regardless.
        if (owner.bEnableFire && owner.currentWeapon != null) AimAlong(Vectors.Normalise(point - owner.currentWeapon.vFireFrom));
        if (hud != null && Camera.Main is var camera && camera != null && !IsScoped) hud.UpdateAimUIPosition(camera.WorldToScreen(point));
    }

    static bool IsScoped => GameCamera.Current != null && GameCamera.Current.IsSniperZoom;

    void AimAlong(Vector3 direction)
    {
        owner.RotateAimDirection(direction);
        // The angle to the flat direction has no sign, so Y supplies it, with upward as negative:
        // (0, 1, 1) gives half a right angle, passed on as a negative pitch.
        float pitch = Vectors.Angle(direction, direction with { Y = 0 });
        if (owner.Animator != null) owner.Animator.SetFloat("AimPitch", owner.GetPitchRatio(direction.Y > 0 ? -pitch : pitch));
    }
}
