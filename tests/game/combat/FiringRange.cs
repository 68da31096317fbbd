/*
 * Sets up a small match in which the soldiers do nothing by themselves, for tests of weapons and
 * projectiles. The constructor builds the level from the two texts, waits until everybody can be
 * hurt, and then switches the soldiers off. Tests place them with Put, raise a Wall, launch
 * projectiles with Make or Launch, let time pass through Match and read the harm with Lost.
 * Dispose belongs to the checks, as it fails the test on problems that the match has noted.
 */
using System.Numerics;

namespace Game.Tests;

/// A local match on a bare floor whose soldiers stand still: I am at the origin, one team-mate and two enemies wait far off.
public sealed class FiringRange : IDisposable
{
    /// <summary>
    /// The floor's box is 1 thick and centred at -0.5, so its top lies at height 0, where Put sets
    /// actors down. The northern half is the southern one turned by 180 degrees: the start at x
    /// -27, z -29 becomes 27, 29.
    /// </summary>
    const string Level = """
        <Object name="Range">
          <Object name="LevelInfo" tag="LevelInfo"><LevelInfo ActName="PvP 3v3" /></Object>
          <Object name="CutSceneControl"><CutSceneControl /></Object>
          <Object name="Ground" layer="Floor"><BoxCollider size="70 1 70" centre="0 -0.5 0" surface="Surfaces/Concrete" /></Object>
          <Object name="Plan">
            <LevelPlan />
            <Object name="South" use="Levels/RangeHalf" team="0" />
            <Object name="North" use="Levels/RangeHalf" team="1" turn="0 180 0" />
          </Object>
        </Object>
        """;

    const string Half = """
        <Object name="Half">
          <PlanPart />
          <Open team="@:PlanPart.team" />
          <Object name="A" use="Plan/Low" at="-27 0 -27" to="B" />
          <Object name="B" use="Plan/Low" at="-21 0 -27" />
          <Object name="Start1" use="Plan/Start" at="-27 0 -29" to="A" />
          <Object name="Start2" use="Plan/Start" at="-21 0 -29" to="B" />
        </Object>
        """;

    public const string Kestrel = "AR00501", Heron = "AS01101", Boar = "AR01301", Comet = "AK02301", Toad = "AK02401";

    public LocalMatch Match { get; }
    public CharacterHuman Me => Match.Me;
    public CharacterHuman Mate => Match.Bots[0];
    public CharacterHuman Enemy => Match.Bots[1];
    public CharacterHuman OtherEnemy => Match.Bots[2];
    public Weapon Gun => Me.currentWeapon!;

    public FiringRange(string weapon = Kestrel)
    {
        var plan = new BotMatchPlan { Bots = 3, Mode = eGameMode.AI_Team_DeathMatch_Mode, Weapons = [weapon, Heron] };
        Match = new("Range", 1, plan, ("Levels/Range.xml", Level), ("Levels/RangeHalf.xml", Half));
        // Waits out the protection and the locked controls of the start. The soldiers are disabled
        // only afterwards, so that whatever ends these states can still run.
        Match.Until(() => Array.TrueForAll(Match.Soldiers, soldier => !(soldier.Invincible || soldier.bGodMode || soldier.bLockInput)));
        Match.PauseBots();
        // Soldiers and guns also lose their critical chance, so that equal shots do equal harm.
        foreach (var soldier in Match.Soldiers)
        {
            soldier.Enabled = false;        // he neither aims nor fires by himself
            soldier.Object.Get<Agent>()!.Enabled = false;
            (soldier.Status!.Critical, soldier.currentWeapon!.Status!.Critical) = (0, 0);
        }
        Put(Me, 0, 0);
        Load("SND_Weapon");
        Load("SND_Effect");
    }

    public T Put<T>(T actor, float x, float z) where T : GameActor
    {
        actor.Object.Position = new(x, 0, z);
        return actor;
    }

    public static Vector3 Chest(GameActor soldier) => Middle(soldier, "Spine Chest");
    public static Vector3 Middle(GameActor soldier, string bone) => soldier.GetBoneTransform(bone)!.Get<Collider>()!.Bounds.Centre;
    public static float Lost(GameActor soldier) => soldier.Status!.MaxHealth - soldier.fHealth_s;

    /// Two centimetres thick, across the range.
    public static SceneObject Wall(float z, float height = 3)
    {
        // Centred at half its height, so that it stands on the floor: a wall of 3 reaches from 0
        // to 3.
        var wall = new SceneObject("Wall") { Position = new(0, height / 2, z), Layer = GameRayCheckLayer.LevelObjectLayer };
        wall.Add<BoxCollider>().Size = new(10, height, .02f);
        return wall;
    }

    public void Aim(Vector3 at) => (Gun.vFireFrom, Gun.vFireDest) = (new(0, 1.2f, 1), at);

    /// My projectile of that record, ready to be launched from above my head.
    public T Make<T>(int record) where T : Projectile
    {
        var info = GameFactory.Find<ovProjectileInfo>(record)!;
        // Bundles come first, then OnLoad, then Create, which needs the loaded assets. The set
        // keeps a bundle that is named twice from being loaded twice.
        var bundles = new HashSet<string>();
        info.CollectBundleInfos(bundles);
        foreach (string bundle in bundles) Load(bundle);
        info.OnLoad();
        var made = (T)info.Create(-1, Me.iActorID, Me.uNetId, 1, 0, new(0, 2, 1), Quaternion.Identity)!;
        made.Initialize(false, null);
        made.SetTeam(Me.teamInfo!);
        return made;
    }

    public Projectile Launch(int record, Vector3 at, float speed = 20, GameActor? homing = null)
    {
        var projectile = Make<Projectile>(record);
        // A grenade bursts once it has flown this far; 30 is well beyond the 15 or so to a target
        // at z 16. A test may lower it after the launch.
        if (projectile is Grenade grenade) grenade.MaxFlyDistance = 30;
        projectile.SetInfomation(projectile.position, at, (SceneObject?)null, 0, speed, homing);
        return projectile;
    }

    public SceneObject Create(string bundle, string name)
    {
        Load(bundle);
        return Scene.Create(Resources.Get<SceneObject>(bundle, name, ResourceManager.ResourceCategory.Skills)!);
    }

    static ResourceManager Resources => Core.Presenter.Get<ResourceManager>()!;

    // No time passes meanwhile, so that the machine's speed leaves no trace.
    static void Load(string bundle)
    {
        for (var loading = Resources.Run(Resources.LoadAssetBundle(bundle)); !loading.Ended;) Loop.Step(0);
    }

    public void Dispose()
    {
        // Copied before the match is disposed of and asserted last, so that the match is released
        // even when the test fails here.
        string[] problems = [.. Match.Problems];
        Match.Dispose();
        Assert.Empty(problems);
    }
}
