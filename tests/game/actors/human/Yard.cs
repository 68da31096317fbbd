/*
 * Gives its test classes a level written as XML text, a match in it and short ways to drive the
 * player and wait for him. A subclass has to call Enter before it uses Match, Me, Bot or Gun, as
 * these all read the match that Enter makes. Tests then act through Place, Tap, TurnView and
 * AimAt, and ArrivesAt checks the end of a run. Dispose closes the match and fails the test if the
 * match has noted problems.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// A small level with my player in cover at Home, and one bot who does nothing.
///
///              Far            Far faces Home; the others face up the page
///     Corner   Ahead   Beyond
///     Left     Home    Right
public abstract class Yard : IDisposable
{
    public const string Rifle = "AR00501", Sniper = "AS01101";

    /// <summary>
    /// A link is written at one of its ends only, but the tests run it both ways, as from Ahead
    /// back to Home. None of the six points on the grid links to Far, so tests send a soldier there
    /// by an order and not by a key. The ground spans x = -15 to 15 and z = -10 to 30.
    /// </summary>
    const string Plan = """
        <Object name="Yard">
          <Object name="LevelInfo" tag="LevelInfo"><LevelInfo ActName="PvP 3v3" /></Object>
          <Object name="CutSceneControl"><CutSceneControl /></Object>
          <Object name="Ground" layer="Floor"><BoxCollider size="30 1 40" centre="0 -0.5 10" /></Object>
          <Object name="Cover" layer="LevelObject" at="0 0.6 19"><BoxCollider size="2 1.2 0.8" /></Object>
          <Object name="Plan">
            <LevelPlan />
            <Object name="All">
              <PlanPart />
              <Object name="Home" use="Plan/Low" to="Left Right Ahead" />
              <Object name="Left" use="Plan/Low" at="-7 0 0" to="Corner" />
              <Object name="Right" use="Plan/Low" at="7 0 0" to="Beyond" />
              <Object name="Ahead" use="Plan/Low" at="0 0 7" to="Corner Beyond" />
              <Object name="Corner" use="Plan/CornerLeft" at="-7 0 7" />
              <Object name="Beyond" use="Plan/Low" at="7 0 7" />
              <Object name="Far" use="Plan/Low" at="0 0 20" turn="0 180 0" />
              <Object name="Start1" use="Plan/Start" at="0 0 -3" to="Home" />
              <Object name="Start2" use="Plan/Start" at="0 0 23" turn="0 180 0" to="Far" />
            </Object>
          </Object>
        </Object>
        """;

    protected LocalMatch Match { get; private set; }
    protected CharacterHuman Me => Match.Me;
    protected CharacterHuman Bot => Match.Bots[0];
    protected Weapon Gun => Me.currentWeapon!;

    /// <summary>
    /// bots must be at least 1, because the wait below reads Bots[0].
    /// </summary>
    protected void Enter(string first = Rifle, string second = Sniper, eGameMode mode = eGameMode.AI_Individual_DeathMatch_Mode,
        int bots = 1)
    {
        Match = new("Yard", 1, new() { Bots = bots, Mode = mode, Weapons = [first, second] }, ("Levels/Yard.xml", Plan));
        foreach (var bot in Match.Bots)
        {
            // Without its controller, and with the commands it has already given cleared, a bot
            // acts only on what the test tells him.
            bot.Controller!.Enabled = false;
            bot.GameInput!.ClearActionButton();
        }
        // Both first run from their start to the point it links to, Home or Far; a test that began
        // earlier would cut into that run.
        Match.Until(() => Me.bFirstMoveArrived && Bot.bFirstMoveArrived);
        Match.Play(.5f);
    }

    /// <summary>
    /// Single throws if no point, or more than one, has the name.
    /// </summary>
    protected static WayPoint Point(string name) => Scene.All<MultyCoverPoint>().Single(point => point.Object.Name == name);

    protected static Vector3 Bone(GameCharacter of, string name) => of.GetBoneTransform(name)!.Get<Collider>()!.Bounds.Centre;

    /// The top of his head.
    protected static float Height(GameCharacter of) => of.GetBoneTransform("Head")!.Get<Collider>()!.Bounds.Max.Y;

    /// <summary>
    /// Warps him without a run, then gives him .5 s to settle into the cover.
    /// </summary>
    protected void Place(CharacterHuman soldier, string point)
    {
        soldier.WarpToWaypoint(Point(point));
        soldier.SetCoverType();
        Match.Play(.5f);
    }

    protected void Tap(Key key) => Match.Hold(key, LocalMatch.Step);

    /// <summary>
    /// Turns from the present view, positive to the right.
    /// </summary>
    protected void TurnView(float degrees)
    {
        Me.OnInput(EInputCommand.AxisRotation, new() { vAxis = new(degrees, 0) });
        Match.Frames();
    }

    /// Puts the cross-hair on a place. The shoulder moves with the view, so it takes a few tries.
    protected void AimAt(Vector3 place)
    {
        for (int i = 0; i < 4; i++)
        {
            Me.RotateViewLookAt(place, true, false);
            Match.Frames();
        }
    }

    /// <summary>
    /// Besides reaching the point to within 5 cm, he must be listed as occupant there and nowhere
    /// else, so a point that he left but still holds fails the test.
    /// </summary>
    protected void ArrivesAt(string point, float seconds = 3)
    {
        Match.Until(() => Me.waypointCurrent == Point(point), seconds);
        Assert.True(Vector3.Distance(Me.position, Point(point).position) < .05f);
        Assert.Equal([point], Scene.All<MultyCoverPoint>().Where(p => p.actorOccupied.Contains(Me)).Select(p => p.Object.Name));
    }

    protected void IsIn(EActionState action, float seconds = 3) => Match.Until(() => Me.eActionState == action, seconds);

    public void Dispose()
    {
        // Copied before the match is closed and judged after it, so the match is released even
        // when the test fails.
        string[] problems = [.. Match.Problems.Distinct()];
        Match.Dispose();
        Assert.True(problems is [], string.Join("\n", problems));
        GC.SuppressFinalize(this);
    }
}
