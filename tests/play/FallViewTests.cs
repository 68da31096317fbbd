using System.Linq;
using System.Numerics;
using Game;

namespace Play.Tests;

/// How the player lies after his death, as he sees it, behind every fourth cover of a level: shot from ahead, behind and the side.
/// FALLS=FOLDER FALLS_LEVEL=ffa_Desert FALLS_COUNT=4 ./test FallView. Every fourth time he falls by his clip, as on a weak machine.
/// SKINS="Scout Grizzly" dresses him in these by turns.
public sealed class FallViewTests
{
    static readonly float[] bearings = [0, 180, 90, -90];

    [Fact]
    public void The_fallen()
    {
        using var view = new ViewedMatch("FALLS");
        var (match, me, killer) = (view.Match, view.Match.Me, view.Match.Bots[0]);
        string[] skins = Environment.GetEnvironmentVariable("SKINS")?.Split(' ') ?? [];
        var points = Scene.All<MultyCoverPoint>().Where((_, index) => index % 4 == 1).Take(view.Count).ToList();
        for (int i = 0; i < points.Count; i++)
        {
            var point = points[i];
            match.Until(() => !me.IsDead() && !me.IsMoving());
            me.bGodMode = false;
            me.WarpToWaypoint(point);
            me.SetCoverType();
            me.rViewRotation.FromLookDirection(point.forward, Vector3.UnitY);
            killer.Object.Position = point.position + Vector3.Transform(point.forward, Rotations.About(Vector3.UnitY, bearings[i % 4])) * 9;
            if (skins.Length > 0) me.Object.AllInChildren<Soldier>()[0].Skin = skins[i % skins.Length];
            match.Play(1);
            me.bPlayerRagdollEnable = i % 4 != 3;
            match.Kill(me, by: killer);
            match.Play(1.6f);
            Keep("early");
            match.Play(2);
            Keep("late");
            KeepNear();

            // His neck and what he wears there, from a step away: cloth that slides over a chin is seen here.
            void KeepNear()
            {
                var head = me.Object.AllInChildren<Soldier>()[0].Bones[(int)Bone.Head];
                var near = new SceneObject("Near").Add<Camera>();
                near.Object.Position = head.Position + Vector3.Normalize(head.Forward with { Y = 0 } + Vector3.UnitY * 1.1f) * 1.1f;
                near.Object.LookAt(head.Position);
                (near.Depth, near.FieldOfView) = (9, 45);
                Loop.Step(.001f);
                Keep("near");
                near.Object.Destroy();
            }

            void Keep(string when) => view.Keep($"{view.Level}-{i}-{LevelPlan.NameOf(point)}-{when}");
        }
    }
}
