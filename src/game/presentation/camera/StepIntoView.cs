using System.Numerics;

namespace Game;

// With his back to low cover that would hide him from the camera, and so he is seen a step away from it, and from farther off, as the player
// is to see on which side of it he is. Resting behind it he is seen a smaller step from it, for his barrel's sake; and while he fires past a
// corner, since his barrel would be inside. In the picture alone: before anybody shoots, looks or is hit the figure is back in its place.
public sealed class StepIntoView
{
    const float Length = .7f, Pace = 2.2f, BodyRoom = .35f, Apart = 1;     // metres, metres a second; from others
    const float PaceToFire = 10, PaceInFight = .2f;             // out, and back while each shot kicks his barrel
    const float FollowedAhead = .65f;                           // of the step; farther off he is higher in the picture
    public const float FartherOff = .9f;                        // metres
    const float Rate = 9;                                       // of the way that is left, a second
    static readonly float[] heights = [.4f, .9f];

    SceneObject? figure;
    Vector3 place, stand;

    // From where he is to where the picture shows him.
    public Vector3 Step { get; private set; }

    // Metres more to the camera: where he ducks he is in the picture down to his belt, and so is his cover.
    public float Farther { get; private set; }

    public void Reset() => (stand, Step, Farther) = (default, default, 0);

    // From his way point to where the camera stands by him.
    public Vector3 Take(GameCharacter soldier, Vector3 view, int walls)
    {
        Return();
        var human = soldier is CharacterHuman one && !one.IsDead() ? one : null;
        var away = human != null ? human.AwayFromLowCover : default;
        bool ducks = human != null && human.IsAtLowCover && !human.skillManager.IsInSkillState;
        Farther = float.Lerp(Farther, away != default || ducks ? FartherOff : 0, Clock.Closing(Rate));
        var forBarrel = human != null ? human.RoomForBarrel : default;
        var wanted = away != default ? away * Room(soldier, away, walls) : forBarrel != default ? forBarrel : human != null ? human.OutOfCorner : default;
        bool firesAtCorner = human != null && human.IsAtCorner && human.eActionState == EActionState.Fire;
        float pace = !firesAtCorner ? Pace : wanted.Length() > Step.Length() ? PaceToFire : PaceInFight;
        Step = Vectors.Towards(Step, wanted, pace * Clock.Delta);
        var ahead = Vectors.Normalise(view with { Y = 0 });
        var followed = forBarrel != default ? default : Step - ahead * (Vector3.Dot(Step, ahead) * (1 - FollowedAhead));
        if (human != null && human.HasBackToWall) followed += human.Aside;
        stand = Vectors.Towards(stand, followed, 2 * Pace * Clock.Delta);
        if (Step != default && human != null) Move(human.Figure);
        return stand;
    }

    void Move(SceneObject? root)
    {
        if (root == null) return;
        (figure, place) = (root, root.LocalPosition);
        root.Position += Step;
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
