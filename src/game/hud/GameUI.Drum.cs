using System.Numerics;
using static Game.InView;
using static Game.SignLayout;

namespace Game;

// Now and then: the drum beside an enemy who has ducked. It takes the place of the mark where he went.
public sealed partial class GameUI
{
    [Stored] public SceneObject objDrum;

    SceneObject? drum;
    bool isDrumInSight;
    float nextDrumLook, drumMarkedAt, endangeredAt;

    void FindDrum(CharacterHuman? me)
    {
        const float Look = .2f, Pause = 15, Longest = 8, Doubt = .4f;         // seconds; he is not sent to and fro
        if (me == null || !MayShootDrum(me)) drum = null;
        else if (Clock.Now >= nextDrumLook)
        {
            nextDrumLook = Clock.Now + Look;
            if (DrumToShoot(me) is SceneObject found)
            {
                if (drum == null) drumMarkedAt = Clock.Now;
                (drum, endangeredAt) = (found, Clock.Now);
            }
        }
        if (drum != null && (!drum.ActiveInTree || Clock.Now > endangeredAt + Doubt || Clock.Now > drumMarkedAt + Longest))
            (drum, nextDrumLook) = (null, Clock.Now + Pause);
        isDrumInSight = drum != null && IsOnScreen(drum.Position) && !WouldHitMate(me!, drum.Position);
    }

    void MarkDrum()
    {
        objDrum.Active = isDrumInSight && (!objNext.Active || next.What == Todo.ShootBarrel);
        if (!objDrum.Active) return;
        objFoe.Active = false;
        PutRing(objDrum, drum!.Position);
    }

    bool MayShootDrum(CharacterHuman me) =>
        Advice is Advice.Shoot or Advice.Watch && !Plight.IsBadlyHurt && !LooksThroughScope && !me.IsMoving() && HasRounds(me)
        && !SeesFoe;        // whom he sees he shoots

    // The ring would lie on the mate, and he would catch the shots.
    static bool WouldHitMate(CharacterHuman me, Vector3 place)
    {
        const float Beside = .8f, OverHead = .3f;       // metres
        foreach (var mate in me.LivingMates)
            if (Passing(mate, place) is { } aside
                && aside.Y < OverHead && (aside with { Y = 0 }).Length() < Beside) return true;
        return false;
    }

    // Of whom he sees, not so close that he must be shot himself, and none of his own side stands there.
    SceneObject? DrumToShoot(CharacterHuman me)
    {
        const float Reach = 5;          // metres
        const float OfLate = 2;         // seconds: then he may be gone before the drum bursts
        foreach (var enemy in me.VisibleEnemies)
            if (enemy.CanBeHurt && !enemy.IsMoving() && Foes.WasSeenWithin(OfLate, enemy) && !IsNear(me, enemy)
                && BurstsInBlast.Beside(enemy, Camera.Main!.Object.Position) is SceneObject beside && IsBeforeMe(beside.Position)
                && me.teamInfo!.actorPlayers.TrueForAll(mate => mate == null || mate.IsDead() || Vector3.Distance(mate.position, beside.Position) > Reach))
                return beside;
        return null;
    }
}
