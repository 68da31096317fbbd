using System.Numerics;

namespace Game;

// With his back to low cover that would hide him from the camera, and so he is seen a step away from it, and from farther off, as the player
// is to see on which side of it he is. While he fires past a corner he is seen a shorter step from it, since his barrel would be inside.
// In the picture alone: before anybody shoots, looks or is hit the figure is back in its place.
public sealed class StepIntoView
{
    const float Length = .7f, Pace = 2.2f, BodyRoom = .35f, Apart = 1;     // metres, metres a second; from others
    const float PaceToFire = 10, PaceInFight = .2f;             // out, and back while each shot kicks his barrel
    const float FollowedAhead = .65f;                           // of the step; farther off he is higher in the picture
    public const float FartherOff = .9f;                        // metres
    const float Rate = 9;                     // of the way that is left, a second
    static readonly float[] heights = [.4f, .9f];

    SceneObject? figure;
    Vector3 place, step, stand;

    // Metres more to the camera: where he ducks he is in the picture down to his belt, and so is his cover.
    public float Farther { get; private set; }

    public void Reset() => (stand, step, Farther) = (default, default, 0);

    // From his way point to where the camera stands by him.
    public Vector3 Take(GameCharacter soldier, Vector3 view, int walls)
    {
        Return();
        var human = soldier is CharacterHuman one && !one.IsDead() ? one : null;
        var away = human != null ? human.AwayFromLowCover : default;
        Farther = float.Lerp(Farther, human != null && human.IsAtLowCover && !human.skillManager.IsInSkillState ? FartherOff : 0, Clock.Closing(Rate));
        var wanted = away != default ? away * Room(soldier, away, walls) : human != null ? human.OutOfCorner : default;
        bool firesAtCorner = human != null && human.IsAtCorner && human.eActionState == EActionState.Fire;
        float pace = !firesAtCorner ? Pace : wanted.Length() > step.Length() ? PaceToFire : PaceInFight;
        step = Vectors.Towards(step, wanted, pace * Clock.Delta);
        var ahead = Vectors.Normalise(view with { Y = 0 });
        var followed = step - ahead * (Vector3.Dot(step, ahead) * (1 - FollowedAhead));
        if (human != null && human.HasBackToWall) followed += human.Aside;
        stand = Vectors.Towards(stand, followed, 2 * Pace * Clock.Delta);
        if (step != default && human != null) Move(human.Figure);
        return stand;
    }

    void Move(SceneObject? root)
    {
        if (root == null) return;
        (figure, place) = (root, root.LocalPosition);
        root.Position += step;
    }

    public void Return()
    {
        if (figure != null) figure.LocalPosition = place;
        figure = null;
    }

    static float Room(GameCharacter soldier, Vector3 away, int walls)
    {
        float room = Length + BodyRoom;
        foreach (float height in heights)
            if (Physics.Ray(soldier.position + Vector3.UnitY * height, away, out var wall, room, walls)) room = wall.Distance;
        if (soldier.teamInfo is { } team && (IsTaken(team.actorTeamMember) || IsTaken(team.enemies))) return 0;
        return MathF.Max(0, room - BodyRoom);

        bool IsTaken(List<GameActor> actors)
        {
            foreach (var other in actors)
                if (other != soldier && Vector3.Distance(other.position, soldier.position + away * Length) < Apart) return true;
            return false;
        }
    }
}
