using System.Numerics;
using static Game.InView;
using static Game.SignLayout;

namespace Game;

// Now and then: the drum beside an enemy, which is worth more than many shots at him. It takes the place of the mark on him.
public sealed partial class GameUI
{
    static readonly float[] wordsFromRing = [40, 58, -40, -58, 90, 125];

    [Stored] public SceneObject objDrum;

    SceneObject? drum;
    float nextDrumLook, drumMarkedAt, endangeredAt;

    void MarkDrum(CharacterHuman? me)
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
        objDrum.Active = drum != null && IsOnScreen(drum.Position) && !WouldHitMate(me!, drum.Position);
        if (!objDrum.Active) return;
        objFoe.Active = false;
        var plate = objDrum.Find("Plate")!;
        plate.Active = !KnowsTheGame;
        RingPlace(me!, objDrum, plate, drum!.Position);
    }

    // The ring lies where he is to aim, and its words beside it, on nobody and off the cross-hair.
    void RingPlace(CharacterHuman me, SceneObject ring, SceneObject words, Vector3 place)
    {
        const float HalfALine = 15;
        PutRing(ring, place);
        taken.Find(me, Camera.Main!);
        float before = words.LocalPosition.Y;
        if (Array.IndexOf(wordsFromRing, before) < 0 || !IsFree(before)) before = Array.Find(wordsFromRing, IsFree);
        KeepInPicture(ring, words, before == 0 ? wordsFromRing[0] : before);

        bool IsFree(float height)
        {
            float half = words.Get<Widget>()!.Size.X / 2;
            var (x, y) = (ring.LocalPosition.X, ring.LocalPosition.Y + height);
            return !DisturbsAim(words, height) && !taken.IsOnBody(new(x - half, y - HalfALine, x + half, y + HalfALine));
        }
    }

    bool MayShootDrum(CharacterHuman me) =>
        Advice is Advice.Shoot or Advice.Watch && !Plight.IsBadlyHurt && !LooksThroughScope && !me.IsMoving() && HasRounds(me)
        && (InPlainView == null || !IsNear(me, InPlainView));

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
        const float OfLate = .6f;       // seconds: whom he has lost sight of may be gone before the drum bursts
        foreach (var enemy in me.VisibleEnemies)
            if (enemy.CanBeHurt && Foes.WasSeenWithin(OfLate, enemy) && !IsNear(me, enemy)
                && BurstsInBlast.Beside(enemy, Camera.Main!.Object.Position) is SceneObject beside && IsBeforeMe(beside.Position)
                && me.teamInfo!.actorPlayers.TrueForAll(mate => mate == null || mate.IsDead() || Vector3.Distance(mate.position, beside.Position) > Reach))
                return beside;
        return null;
    }
}
