using System;
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// Where the picture shows a soldier: with his back to low cover that is not where shots meet him.
[Order(Order.Default, Order.Markers)]
sealed class SeenBody : Component
{
    static readonly string[] hipsUp = ["Head", "Spine Chest", "Bip001 Pelvis", "Arm L", "Arm R", "Arm Lower L", "Arm Lower R"];

    GameCharacter soldier;
    SceneObject[] bones = [];

    public Vector3 Head;
    public Vector3[] Parts = [];        // from the hips up

    public Vector3 Belt => Parts[2];

    public (Vector3 Butt, Vector3 Muzzle) Gun;

    public static SeenBody Of(GameCharacter soldier)
    {
        var body = new SceneObject("Seen body").Add<SeenBody>();
        (body.soldier, body.bones) = (soldier, Array.ConvertAll(hipsUp, name => soldier.Object.Descendant(name)!));
        return body;
    }

    protected override void LateTick()
    {
        (Head, Parts) = (soldier.HeadPosition, Array.ConvertAll(bones, bone => bone.Position));
        if (soldier.currentWeapon is Weapon weapon && weapon != null && Armoury.Of(weapon.Object) is { } kind)
            Gun = (weapon.Object.ToWorld(kind.Butt), weapon.Object.ToWorld(kind.Muzzle));
    }

    /// From the cross-hair to his helmet, in heights of the picture; less than 0 if it is covered, and endless if he is not shown.
    public float BesideAim(GameCamera view)
    {
        const float MiddleOfHelmet = .1f, Radius = .19f;        // metres above the joint
        var (way, ahead) = (Head + Vector3.UnitY * MiddleOfHelmet - view.Object.Position, view.Object.Forward);
        float depth = Vector3.Dot(way, ahead), high = 2 * depth * MathF.Tan(float.DegreesToRadians(view.cameraComp.FieldOfView / 2));
        return depth > 0 && soldier.BodyRenderer!.Opacity > .5f ? (Vector3.Cross(way, ahead).Length() - Radius) / high : float.PositiveInfinity;
    }

    /// The share of them that is in the picture, with no scenery before it.
    public float ShareInSight(GameCamera view, int walls) => Parts.Count(part =>
    {
        var (place, way) = (view.cameraComp.WorldToScreen(part), part - view.Object.Position);
        return place.Z > 0 && place.X / Screen.Width is > 0 and < 1 && place.Y / Screen.Height is > 0 and < 1 && !IsCovered(way, view, walls);
    }) / (float)Parts.Length;

    /// Whether scenery hides most of him from the hips up.
    public bool IsMostlyCovered(GameCamera view, int walls) => Parts.Count(part => IsCovered(part - view.Object.Position, view, walls)) > Parts.Length * .6f;

    // What is nearer than the picture's beginning is not drawn, nor what stands between him and the lens.
    static bool IsCovered(Vector3 way, GameCamera view, int walls)
    {
        const float Beyond = .01f;
        var (from, picture) = (way * Math.Clamp(view.cameraComp.Near / Vector3.Dot(way, view.Object.Forward), 0, 1), view.cameraComp.View);
        while (Physics.Ray(view.Object.Position + from, way, out var hit, (way - from).Length(), walls))
        {
            var box = hit.Collider.Bounds;
            if (!picture.HasBeforeHim(box, [box], isGone: false)) return true;
            from += Vectors.Normalise(way) * (hit.Distance + Beyond);
            if (Vector3.Dot(way - from, way) <= 0) return false;
        }
        return false;
    }
}
