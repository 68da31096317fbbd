using System.Linq;
using System.Numerics;
using Game;

namespace Play.Tests;

/// How the player hides behind tall cover, shoots round it, looks aside and turns his back to it:
/// CORNERS=FOLDER CORNERS_LEVEL=ffa_Desert CORNERS_COUNT=4 ./test CornerView
public sealed class CornerViewTests
{
    [Fact]
    public void Behind_tall_cover()
    {
        using var view = new ViewedMatch("CORNERS");
        var match = view.Match;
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
            Look("aside", corner.coverDirection == EWayPointCoverDirectionStyle.Left ? -70 : 70);
            Look("back", 180);

            void Look(string name, float turn)
            {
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
