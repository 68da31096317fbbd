using System.Numerics;

namespace Game;

// Through a crate or a stack behind him the camera may look, but not from far beyond the level's own walls: there is nothing.
public sealed class InsideLevel
{
    const float Gap = .12f, Least = 1.4f;       // metres: from such a wall, and from his head, which would else fill the picture
    const float Thickest = 10, Step = .8f;      // metres: whatever ends before that has ground beyond it
    const float Rate = 8;                       // of the way that is left, a second, back to where the camera would be

    float share = 1;        // of the way from his head

    public void Reset() => share = 1;

    public Vector3 Keep(GameCharacter soldier, Vector3 eye, int walls)
    {
        Vector3 head = soldier.HeadPosition, way = eye - head;
        float length = way.Length(), free = 1;
        if (Physics.Ray(head, way, out var wall, length + Gap, walls) && IsOuter(soldier.position, head + Vectors.Normalise(way) * wall.Distance, way))
            free = Math.Clamp((wall.Distance - Gap) / length, MathF.Min(1, Least / length), 1);
        share = MathF.Min(free, float.Lerp(share, free, Clock.Closing(Rate)));
        return head + way * share;
    }

    static bool IsOuter(Vector3 place, Vector3 wall, Vector3 way)
    {
        way = Vectors.Normalise(way with { Y = 0 });
        for (float beyond = Step; beyond <= Thickest; beyond += Step)
            if (Agent.AreJoined(place, (wall + way * beyond) with { Y = place.Y })) return false;
        return true;
    }
}
