using System;
using System.Numerics;

namespace Engine;

/// The soft darkness under the body that it hangs on, by which one sees that it touches the ground, also where no sun throws a shadow.
/// Every bone adds to it: feet as one stands, a knee as one kneels, all of him as he lies. Below a model it is a spot as broad as that.
public sealed class GroundShade : Renderer, IHasCards
{
    // Each: the spot's radius, the height above the ground at which it is gone, and how dark it is down there.
    static readonly Vector3 limb = new(.34f, .45f, .34f), trunk = new(.85f, 2, .6f);

    /// In a fight, below each sole: firm and hardly larger than that, so that he stands on the ground also in the shade.
    /// Through all spots together the ground's own colour still shows.
    static readonly Vector3 tread = new(.23f, .22f, .46f);
    const float TreadLength = .19f;

    /// Whose middle is lower than so many metres stands on no soles.
    const float Lying = .3f;

    /// On a stage one looks at his soles: a firm shade all along them, in so many spots from heel to toes.
    static readonly Vector3 sole = new(.29f, .6f, .5f);
    const float SoleLength = .22f;
    const int SoleSpots = 3;

    const float Lift = .025f, Deepest = 4;

    /// Of a model's spot: its breadth, as half the model's is 1, and how dark it is.
    const float ModelSpread = 2.7f, ModelShade = 1;

    /// Of a machine: its parts that touch the ground, how broad each one's spot is, and from which height above its pivot on there is none.
    [Stored("parts")] SceneObject[] parts = [];
    [Stored("breadth")] float breadth = 1;
    [Stored("height")] float height = 1;
    const float PartShade = .85f, Tight = .6f;

    /// What can lie under it.
    [Stored("on")] LayerSet ground;
    Puppet? body;
    Model? thing;

    protected override void Activated()
    {
        base.Activated();
        body = Object.InParents<Puppet>();
        thing = body == null ? Object.InParents<Model>() : null;
    }

    void IHasCards.Show(Cards cards)
    {
        if (parts.Length > 0)
        {
            UnderParts(cards);
            return;
        }
        if (thing != null && thing.Visible && thing.Bounds is var box && cards.Sees(box.Grow(ModelSpread)) && !cards.LeavesOut(box))
            // Its bounds are those of its coarsest version, which lacks thin rails at the foot.
            cards.Level(box.Centre with { Y = MathF.Min(box.Min.Y, thing.Object.Position.Y) + Lift }, (box.Size.X + box.Size.Z) / 4 * ModelSpread,
                CardShape.Dot, default, ModelShade);
        if (body == null || !body.Visible || !cards.Sees(body.Bounds.Grow(trunk.X))) return;
        if (body.OnStage)
        {
            UnderSoles(cards, body);
            return;
        }
        var middle = body.Bones[0].Position;
        if (!Physics.Ray(middle, -Vector3.UnitY, out var below, Deepest, ground)) return;
        float floor = below.Point.Y, opacity = body.SharedMaterial is var paint && paint == null ? 1 : paint.Opacity;
        Spot(cards, middle, floor, trunk, opacity);
        bool lies = middle.Y - floor < Lying;
        foreach (var bone in body.Bones)
        {
            Spot(cards, bone.Position, floor, limb, opacity);
            if (lies || bone.Position.Y - floor >= tread.Y) continue;
            Spot(cards, bone.Position, floor, tread, opacity);
            Spot(cards, bone.Position + (bone.Forward with { Y = 0 }) * TreadLength, floor, tread, opacity);
        }
    }

    /// There he stands where he is put. A trunk's broad spot would reach over the edge.
    static void UnderSoles(Cards cards, Puppet body)
    {
        if (body.Object.Matrix is { M11: 0, M13: 0 }) return;       // hidden, by having no breadth
        float floor = body.Object.Position.Y;
        foreach (var bone in body.Bones)
            for (int i = 0; i < SoleSpots; i++)
                Spot(cards, bone.Position + bone.Forward * (SoleLength * i / (SoleSpots - 1)), floor, sole, 1);
    }

    void UnderParts(Cards cards)
    {
        if (!cards.Sees(OwnBounds) || !Physics.Ray(Object.Position + Vector3.UnitY, -Vector3.UnitY, out var below, Deepest, ground)) return;
        foreach (var part in parts)
        {
            Spot(cards, part.Position, below.Point.Y, new(breadth, height, PartShade), 1);
            Spot(cards, part.Position, below.Point.Y, new(breadth * Tight, height, PartShade), 1);
        }
    }

    static void Spot(Cards cards, Vector3 part, float floor, Vector3 shape, float opacity)
    {
        float nearness = Math.Clamp(1 - (part.Y - floor) / shape.Y, 0, 1);
        if (nearness > 0) cards.Level(part with { Y = floor + Lift }, shape.X, CardShape.Dot, default, shape.Z * nearness * opacity);
    }

    protected override Bounds OwnBounds => parts.Length > 0 ? new Bounds(Object.Position, Object.Position).Grow(breadth * 3)
        : body != null ? body.Bounds : thing != null ? thing.Bounds : new(Object.Position, Object.Position);
}
