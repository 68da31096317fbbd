/*
 * Takes the player through one series of poses at each corner cover and keeps a picture of each:
 * at rest, firing, aiming a throw, looking aside and turned back. Look and Keep are local to the
 * loop, so they work on the corner of that round. Each action is ended and given a second to
 * settle before the next begins.
 */
using System.Linq;
using System.Numerics;
using Game;
using Game.Tests;

namespace Play.Tests;

/// How the player hides behind tall cover, shoots and throws round it, looks aside and turns his back to it:
/// CORNERS=FOLDER CORNERS_LEVEL=ffa_Desert CORNERS_COUNT=4 ./test CornerView
public sealed class CornerViewTests
{
    [Fact]
    public void Behind_tall_cover()
    {
        using var view = new ViewedMatch("CORNERS");
        const int Frag = 200001;
        var match = view.Match;
        var thrown = (ovSkillThrow)Arena.Teach(match.Me, Frag);
        foreach (var corner in Scene.All<MultyCoverPoint>().Where(point => point.IsCorner).Take(view.Count).ToList())
        {
            match.Me.WarpToWaypoint(corner);
            match.Me.SetCoverType();
            Look("rest", 0);
            Input.FeedKey(Key.MouseLeft, true);
            match.Play(.6f);
            Keep("fire");
            Input.FeedKey(Key.MouseLeft, false);
            match.Play(1);
            thrown.bPlayerSkill = true;
            match.Me.skillManager.CheckAndStartSkill(thrown, true, null);
            // The aim is reached some frames after the skill starts, so the picture waits for it.
            // The skill is then ended by force, without a throw being asked for.
            match.Until(() => thrown.bThrowTargeting);
            match.Play(.5f);
            Keep("throw");
            match.Me.skillManager.ForceSkillEnd();
            match.Play(1);
            // The side follows the corner: -70 degrees for a left one, 70 for the others.
            Look("aside", corner.coverDirection == EWayPointCoverDirectionStyle.Left ? -70 : 70);
            Look("back", 180);

            void Look(string name, float turn)
            {
                // Turns are measured from the corner's forward, so 0 faces that way and 180 away
                // from it. The view must be set first, as the next line reads it back through
                // GetViewDirection.
                match.Me.rViewRotation.FromLookDirection(Vector3.Transform(corner.forward, Rotations.About(Vector3.UnitY, turn)), Vector3.UnitY);
                match.Me.InverseWayPointRoutine(match.Me.GetViewDirection());
                GameCamera.Current!.InitCameraPos();
                match.Play(1.5f);
                Keep(name);
            }

            void Keep(string name) => view.Keep($"{LevelPlan.NameOf(corner)}-{name}");
        }
    }
}
