using System.Numerics;

namespace Game;

// What stands beside the lens is a bare strip at the edge of the picture. While he rests or shoots the camera moves ahead along its view
// until the strip is gone or narrow, which leaves the cross-hair where it is. On the run such things pass by themselves, and with his back
// to cover he needs the distance.
public sealed class CameraEdges
{
    const float Beside = 2.5f, Beyond = 8, Leap = 1.4f;     // metres of depth; a strip ends where the depth grows that much
    const float Widest = .34f, Narrow = .04f;               // shares of the picture's width: what is broader is a part of the picture
    const float WidestBeforeHim = .6f, BeforeHim = .4f;     // unless it is so many metres nearer to the lens than he is
    const int Columns = 24;
    const float Row = .55f;                                 // of the way to the upper and the lower edge
    const float Stride = .2f, Farthest = 1.25f, LeastRoom = 1.55f;   // metres; closer to him he fills the picture
    const float Price = .07f;                               // of a metre ahead, as a share of the picture's width
    const float Interval = .1f, Rate = 6;                   // seconds; of the way that is left, a second

    float untilLook, wanted, ahead;

    public void Reset() => untilLook = wanted = ahead = 0;

    // How far to move ahead of an eye that has so much room to him.
    public float Ahead(GameCharacter soldier, Camera camera, Vector3 eye, Vector3 view, float room, int walls)
    {
        untilLook -= Clock.Delta;
        if (soldier.IsMoving() || soldier is CharacterHuman { HasBackToCover: true }) wanted = 0;
        else if (untilLook <= 0)
        {
            untilLook = Interval;
            float high = MathF.Tan(float.DegreesToRadians(camera.FieldOfView / 2));
            var right = Vectors.Normalise(Vector3.Cross(Vector3.UnitY, view));
            wanted = Best(eye, view, right * high * camera.Aspect, Vector3.Cross(view, right) * high * Row, room - LeastRoom, walls);
        }
        ahead = float.Lerp(ahead, wanted, Clock.Closing(Rate));
        return Math.Clamp(room - LeastRoom, 0, ahead);
    }

    static float Best(Vector3 eye, Vector3 view, Vector3 right, Vector3 above, float most, int walls)
    {
        float best = 0, least = float.PositiveInfinity;
        for (float way = 0; way <= MathF.Min(most, Farthest) && way * Price < least; way += Stride)
        {
            var from = eye + view * way;
            float his = most + LeastRoom - way;
            float strip = MathF.Max(Strip(from, view, right, above, his, walls), Strip(from, view, -right, above, his, walls));
            float loss = MathF.Max(0, strip - Narrow) + way * Price;
            if (loss < least) (best, least) = (way, loss);
        }
        return best;
    }

    // `his`: the soldier's depth.
    static float Strip(Vector3 eye, Vector3 view, Vector3 edge, Vector3 above, float his, int walls)
    {
        float last = Depth(0);
        for (int column = 1; last < Beside && column < Columns; column++)
        {
            float depth = Depth(column), strip = column * WidestBeforeHim / Columns;
            if (depth > last * Leap) return strip < Widest || last < his - BeforeHim ? strip : 0;
            last = depth;
        }
        return 0;

        // Of most of what is seen there.
        float Depth(int column)
        {
            var way = view + edge * (1 - (column + .5f) * 2 * WidestBeforeHim / Columns);
            float low = At(way - above), middle = At(way), top = At(way + above);
            return MathF.Max(MathF.Min(low, middle), MathF.Min(MathF.Max(low, middle), top));
        }

        float At(Vector3 way)
        {
            float length = way.Length();
            return Physics.Ray(eye, way, out var hit, Beyond * length, walls) ? hit.Distance / length : Beyond;
        }
    }
}
