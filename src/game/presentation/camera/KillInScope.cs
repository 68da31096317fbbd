using System.Numerics;

namespace Game;

// Whom he kills through his scope stays in its glass for a beat: it follows his fall instead of the kick, until the player turns away. His own
// turns are added to that from the first: each moves the picture as far as any other.
public sealed class KillInScope
{
    const float Beat = .8f;                         // seconds
    const float FollowRate = 12, ReturnRate = 9;    // of the way that is left, a second
    const float Farthest = 10, TurnedAway = 2.5f;   // degrees

    GameCharacter? victim;
    Vector3 view;
    float until, share;

    public bool Lasts => victim != null && Clock.Now < until;

    public void Begin(GameCharacter fallen, Vector3 along) => (victim, view, until) = (fallen, along, Clock.Now + Beat);

    public void Reset() => (victim, until, share) = (null, 0, 0);

    // Where the camera looks, instead of at that point. `along`: what the player himself looks along.
    public Vector3 Follow(Vector3 eye, Vector3 lookPoint, Vector3 along, bool isScoped)
    {
        if (victim == null) return lookPoint;
        if (!isScoped || Vectors.Angle(view, along) > TurnedAway) until = 0;
        var (way, fallen) = (lookPoint - eye, Vector3.Transform(Middle(victim) - eye, Rotations.Between(view, along)));
        bool follows = Lasts && Vectors.Angle(way, fallen) < Farthest;
        share = float.Lerp(share, follows ? 1 : 0, Clock.Closing(follows ? FollowRate : ReturnRate));
        if (!follows && share < .01f) Reset();
        return eye + Vector3.Normalize(Vector3.Lerp(Vectors.Normalise(way), Vectors.Normalise(fallen), share)) * way.Length();
    }

    static Vector3 Middle(GameCharacter fallen) =>
        fallen.BodyRenderer is Puppet figure ? Vector3.Lerp(figure.Bones[0].Position, fallen.HeadPosition, .5f) : fallen.HeadPosition;
}
