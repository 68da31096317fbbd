using System;
using System.Numerics;

namespace Art;

// Hair that is tied behind the head swings as he is carried along.
public sealed partial class Soldier
{
    const float Long = .37f;                    // metres from its band to its tip
    const float Pull = 130, Drag = 5;           // what draws its tip back, for each metre that it is away, and what slows it down
    const float Wind = .018f;                   // metres that it streams back for each metre a second
    const float Widest = .16f, Through = .01f;  // metres that its tip swings out, and towards the back
    const float LongestStep = .04f, Leap = 1;   // seconds; metres in a frame: he is somewhere else

    static readonly Vector3 tip = Rig.Band + Vector3.Normalize(new(-.05f, -.36f, -.07f)) * Long;

    bool isTied;
    Vector3 band, off, speed;                   // where it was, and how its tip swings against where it would hang
    long swungIn;

    void TieHair() => isTied = Outfit.Head == Headgear.Tail;

    protected override void PoseLoose(Matrix4x4[] pose)
    {
        ref readonly var head = ref pose[(int)Bone.Head];
        ref readonly var chest = ref pose[(int)Bone.Chest];
        pose[Rig.Lids] = isPosed ? Blink() * head : head;
        if (!isTied)
        {
            pose[Rig.Hair] = head;
            return;
        }
        var hung = Rig.Hang(head, chest, Quaternion.Identity);
        Vector3 from = Vector3.Transform(Rig.Band, head), down = Vector3.Transform(tip, hung) - from;
        if (swungIn != Clock.Frame) Swing(from, Vector3.Normalize(Vector3.TransformNormal(Vector3.UnitZ, chest)));
        pose[Rig.Hair] = Rig.Hang(head, chest, Rotations.Between(down, down + off));
    }

    void Swing(Vector3 from, Vector3 ahead)
    {
        float step = MathF.Min(Clock.Delta, LongestStep);
        swungIn = Clock.Frame;
        var moved = from - band;
        band = from;
        if (step <= 0) return;
        if (moved.Length() > Leap)
        {
            off = speed = default;
            return;
        }
        var carried = moved / step;
        speed += ((-carried * Wind - off) * Pull - (speed - carried) * Drag) * step;
        off += (speed - carried) * step;
        float inwards = Vector3.Dot(off, ahead) - Through;
        if (inwards > 0) off -= ahead * inwards;
        if (off.Length() > Widest) (off, speed) = (off * (Widest / off.Length()), carried);
    }
}
