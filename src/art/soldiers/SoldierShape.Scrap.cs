using System;

namespace Art;

/// What raiders make of what others threw away.
sealed partial class SoldierShape
{
    /// Torn cloth before and behind, and somebody's number plate on the chest.
    void Rags()
    {
        b.Skin = p => new((int)Bone.Hips, (int)(p.X < 0 ? Bone.ThighL : Bone.ThighR), Math.Clamp((.98f - p.Y) / .3f, 0, 1) * .5f);
        var rag = new Paint(0x74302A, .05f, Grain.Cloth, .9f);
        Drape(rag, skirts, -34, 34, 1, detail == Detail.Shadow ? [.6f, .6f] : [.72f, .6f, .7f, .52f, .66f, .58f, .74f]);
        if (detail == Detail.Shadow) return;
        Drape(rag.Tint(.8f), skirts, 146, 214, 1, [.7f, .54f, .64f, .5f, .68f]);
        if (!Near) return;
        OnSpine();
        var plate = trunk.Raised(.05f);
        Pouch(Palette.Cream, plate, -3, 1.31f, .2f, .085f, .012f, .004f);
        for (int sign = 0; sign < 3; sign++)
            Pouch(rubber, plate, -3 + (sign - 1) * 14, 1.31f, .03f, .05f, .016f, .001f);
    }

    /// Half a tyre on the right shoulder, with nails through it.
    void Tyre()
    {
        const int Right = 1;
        var arm = OnSide(Bone.ArmL, Right);
        using var hanging = AroundArm(Right);
        b.Skin = _ => new((int)Bone.Chest, (int)arm, .7f);
        Patch(rubber.Tint(1.3f), shoulderGuard, SoldierShape.Right, 116, [1.33f, 1.3f, 1.35f], [Top], .03f);
        if (Near)
            foreach (float y in (float[])[1.37f, 1.42f]) Patch(rubber.Tint(.6f), shoulderGuard, SoldierShape.Right, 100, [y], [y + .014f], .036f);      // its tread
        if (detail >= Detail.Distant) return;
        foreach (float bearing in (float[])[-52, 0, 52])
            using (b.Place(MeshBuilder.Turn(0, 90) * shoulderGuard.Frame(SoldierShape.Right + bearing, 1.47f)))
                In(metal).Cylinder(.015f, .13f, .022f, .002f, 6, 0);                                    // nail
    }
}
