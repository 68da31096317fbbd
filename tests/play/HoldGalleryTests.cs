/*
 * Photographs armed soldiers in many poses, and single weapons on the lobby's stage. Open gives
 * both tests their folder, client and window. From_behind has Arm build a new soldier for each
 * skin, pair of weapons and pose, turns the pose's words into animator settings, and runs the loop
 * before it saves. In those steps Hold, a component on the soldier, brings his hands to the
 * weapon. Arm and TakeOnStage also serve other galleries.
 */
using System.Linq;
using System.Numerics;
using Game;
using Game.Tests;

namespace Play.Tests;

/// How a soldier holds his weapons, as the match's camera sees him from behind: GALLERY=FOLDER ./test HoldGallery
/// HOLD_GUNS="Kestrel/Heron Wren/Boar" (in his hands/on his back), HOLD_POSES="Aim Low" and SKINS="Scout Raven" choose.
/// HOLD_EYE="1.2 1.5 .1 .2 1.33 .45 18" looks from elsewhere: from where, to where, and how wide; this is the hands from their right. A comma parts several.
/// HOLD_DETAIL=Far takes the model that is seen from afar. GALLERY_LEVEL=ffa_Desert has him stand in that level: with HOLD_POSES=Shot
/// he fires there, seen from aside with face and weapon.
/// Also every weapon on the lobby's stage; these too HOLD_GUNS can choose.
public sealed class HoldGalleryTests
{
    /// Where the eye is in play when he fires, when he does not, in the photos of places, and before him; and how far it looks down.
    static readonly (Vector3 Eye, float View, float Down) firing = (new(.72f, 1.52f, -2.8f), 46, 0), idle = (new(.72f, 1.52f, -2.43f), 56, 0),
        photo = (new(.75f, 1.95f, -2.4f), 55, .058f), enemy = (new(.5f, 1.4f, 2.6f), 46, .1f);

    /// Before him and aside, where face and weapon are seen whole at the moment of a shot.
    static readonly (Vector3 Eye, float View, float Down) flank = (new(1.75f, 1.5f, 1.95f), 33, 0);
    /// <summary>
    /// What the camera turns to for the pose named Shot, in place of the straight look that the
    /// other poses get.
    /// </summary>
    static readonly Vector3 flankMiddle = new(.1f, 1.26f, .42f);

    /// <summary>
    /// Deeds are words parted by spaces: one with a number, such as StandType=0, sets a float of
    /// the animator, and a bare one, such as Fire, sets a bool. The first word must name the deed
    /// itself, since From_behind reads it to choose a state to start in and to tell firing and
    /// cheering. The name is what HOLD_POSES matches and what the picture is called.
    /// </summary>
    static readonly (string Name, string Deeds, (Vector3 Eye, float View, float Down) Camera)[] poses =
    [
        ("Shot", "Fire", flank), ("Photo", "Fire", photo), ("Front", "Fire", enemy), ("FrontLow", "Fire StandType=0", enemy),
        ("Aim", "Fire", firing), ("Low", "Fire StandType=0", firing), ("Corner", "Fire CoverType=0", firing),
        ("LowLeft", "Fire StandType=0 HandType=1", firing), ("CornerLeft", "Fire CoverType=0 HandType=1", firing),
        ("Up", "Fire StandType=0 AimPitch=-0.2", firing), ("Down", "Fire StandType=0 AimPitch=0.2", firing),
        ("Run", "Run", idle), ("Stand", "Stand Followed=1", idle), ("StandFront", "Stand", enemy),
        ("Cover", "Cover StandType=0 CoverType=0", idle), ("CoverB", "Cover StandType=0 CoverType=1", idle),
        ("CoverC", "Cover StandType=0 CoverType=2", idle), ("CoverLeft", "Cover StandType=0 CoverType=0 HandType=1", idle), ("Over", "Cover StandType=0 CoverType=3", idle),
        ("Load", "Cover StandType=0 CoverType=0 Reload", idle), ("LoadLeft", "Cover StandType=0 CoverType=0 HandType=1 Reload", idle),
        ("Wall", "Cover", idle), ("WinUp", "WinPose", enemy), ("Win", "WinPose WinPoseType=1", enemy), ("Triumph", "Triumph", enemy),
    ];

    /// <summary>
    /// The skip leaves by an exception, so a caller that gets past it has a folder that exists and
    /// a client that it must dispose of.
    /// </summary>
    static Client Open(out string folder)
    {
        string? wanted = Environment.GetEnvironmentVariable("GALLERY");
        Assert.SkipWhen(wanted == null, "Only for a person to look at.");
        Directory.CreateDirectory(folder = wanted!);
        var client = new Client();
        Window.Open("Weapons", Screen.Width, Screen.Height, hidden: true);
        Quality.Level = int.Parse(Environment.GetEnvironmentVariable("GALLERY_QUALITY") ?? "2");
        return client;
    }

    [Fact]
    public void From_behind()
    {
        using var client = Open(out string folder);
        // A level is visited only if exactly one name is given; otherwise the place is the origin
        // with no turn.
        var (at, yaw) = Chosen("GALLERY_LEVEL") is [var level] ? PlacePictureTests.Visit(level) : default;
        if (Chosen("GALLERY_LEVEL") == null) Scene.Create(Assets.Get<SceneObject>("Levels/Viewer")!.Descendant("Stage")!);
        // Soldier, crate and camera are all placed from here, so the numbers of a pose hold in any
        // level and direction.
        var place = new SceneObject("Place") { Position = at, Euler = new(0, yaw, 0) };
        var cover = new SceneObject("Cover") { Position = place.ToWorld(Vector3.UnitZ), Euler = place.Euler };
        cover.Add<Model>().Shape = "Goods/Crate";
        cover.LocalScale = new(2, 1.2f, .8f);
        var camera = new SceneObject("Photographer").Add<Camera>();
        foreach (string skin in Chosen("SKINS") ?? ["Scout"])
            foreach (string guns in Chosen("HOLD_GUNS") ?? ["Kestrel/Heron"])
                foreach (var (name, deeds, (eye, view, down)) in poses)
                {
                    if (Chosen("HOLD_POSES") is { } some && !some.Contains(name)) continue;
                    var man = Arm(skin, guns.Split('/'));
                    (man.Position, man.Euler) = (place.Position, place.Euler);
                    if (Chosen("HOLD_DETAIL") is [var detail]) man.Get<Soldier>()!.Finest = Enum.Parse<Detail>(detail);
                    // The crate stands one metre before him only in poses that set StandType=0; in
                    // the others it would be in the way of a standing man.
                    cover.Active = deeds.Contains("StandType=0");
                    var animator = man.Get<Animator>()!;
                    bool left = deeds.Contains("HandType=1");
                    foreach (string deed in deeds.Split(' '))
                        if (deed.Split('=') is [var number, var value]) animator.SetFloat(number, float.Parse(value));
                        else animator.SetBool(deed, true);
                    animator.SetFloat("Velocity fw", 1);
                    if (deeds.Contains("Reload")) animator.SetWeight(1, 1);
                    if (deeds.Split(' ')[0] is ("Stand" or "WinPose" or "Triumph") and var state) animator.Go(state, seconds: 0);      // he would first rise
                    bool cheers = deeds.StartsWith("WinPose") || deeds == "Triumph";
                    man.Get<Hold>()!.OneHanded = cheers;
                    // Only when he fires and the eye is behind him: true for Aim, whose eye is at
                    // -2.8, false for Shot, whose eye is at 1.95.
                    man.Get<Hold>()!.AimsBeside = deeds.StartsWith("Fire") && eye.Z < 0;
                    // Left-handed poses are seen over the other shoulder, so .72 to the right
                    // becomes .72 to the left.
                    var from = left ? eye with { X = -eye.X } : eye;
                    camera.Object.Position = place.ToWorld(from);
                    // Looks at a point one unit on, towards him from either side, and lower by the
                    // pose's last number. The enemy's eye at height 1.4 and depth 2.6 looks at
                    // height 1.3 and depth 1.6.
                    camera.Object.LookAt(place.ToWorld(from + new Vector3(0, -down, eye.Z < 0 ? 1 : -1)));
                    camera.FieldOfView = view;
                    if (name == "Shot") camera.Object.LookAt(place.ToWorld(flankMiddle));
                    // Cheering gets 2.4 seconds to reach its gesture, the other poses .7 seconds
                    // to blend and settle.
                    for (int i = 0; i < (cheers ? 120 : 35); i++) Loop.Step(.02f);
                    Scenery.Finish();
                    // Lit only now, with one step left before the picture; started earlier, the
                    // flash would have aged through all the settling steps.
                    if (name == "Shot") Flash(man);
                    Loop.Step(.02f);
                    string picture = Path.Combine(folder, $"{skin}-{guns.Replace('/', '-')}-{name}");
                    // The eyes from HOLD_EYE replace the pose's own view, they are not added to
                    // it.
                    if (Environment.GetEnvironmentVariable("HOLD_EYE") is not { } eyes) Window.SaveScreenshot(picture + ".png");
                    else
                        foreach (var (number, numbers) in eyes.Split(',').Index())
                        {
                            // An entry without exactly seven numbers is passed over but still
                            // counted. The first picture has no number and the second ends in 2,
                            // so if the first entry is malformed the names begin at 2.
                            if (numbers.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(float.Parse).ToArray() is not [var x, var y, var z, var toX, var toY, var toZ, var width]) continue;
                            camera.Object.Position = place.ToWorld(new(x, y, z));
                            camera.Object.LookAt(place.ToWorld(new(toX, toY, toZ)));
                            camera.FieldOfView = width;
                            Window.SaveScreenshot($"{picture}{(number > 0 ? number + 1 : "")}.png");
                            Loop.Step(.001f);
                        }
                    Loop.Step(.02f);
                    man.Destroy();
                }
        Window.Close();
    }

    [Fact]
    public void On_the_stage()
    {
        using var client = Open(out string folder);
        var lobby = Assets.Get<SceneObject>("Levels/Lobby")!;
        Scene.Create(lobby.Descendant("Hangar")!).Descendant("LobbySoldierLight")!.Active = false;      // as the page has it
        // Only these two parts of the lobby are created, not the whole level.
        var stage = Scene.Create(lobby.Descendant("LobbyWeaponLight")!);
        (stage.Name, stage.Active) = ("LobbyWeaponLight", true);        // by that name it is found, and takes on the colour of a weapon's grade
        var camera = new SceneObject("Photographer") { Position = new(0, .7f, -4.8f), Euler = new(1.2f, 0, 0) }.Add<Camera>();
        camera.FieldOfView = 17;
        GunRest.Light(Atmosphere.Current!);
        string[] items = File.ReadAllLines(Path.Combine(Client.Content, "Scripts/Factories/ItemInfo.table"));
        foreach (string name in Chosen("HOLD_GUNS") ?? [.. Armoury.All.Select(kind => kind.Name)])
        {
            // A pair meant for the soldier works here too: of Kestrel/Heron only Kestrel is shown.
            var kind = Armoury.Find(name.Split('/')[0])!;
            var gun = new SceneObject(kind.Name);
            var model = gun.Add<Model>();
            (model.Shape, model.Finest) = ("Weapon/" + kind.Name, Detail.Close);
            // The spaces around the name keep a longer name with the same beginning from matching.
            // A weapon without a line in the table is shown without being dressed.
            string? item = items.FirstOrDefault(line => line.Contains($" Thing/{kind.Name} "));
            if (item?.Split('|', StringSplitOptions.TrimEntries) is { } row) MainWeaponInven.Dress(row[6], row[1][..2]);
            GunRest.Stand(gun);
            GunRest.Place(gun);
            for (int i = 0; i < 5; i++) Loop.Step(.02f);
            Scenery.Finish();
            for (int i = 0; i < 5; i++, System.Threading.Thread.Sleep(40)) Loop.Step(.02f);
            Window.SaveScreenshot(Path.Combine(folder, $"Stage-{kind.Name}.png"));
            Loop.Step(.02f);
            gun.Destroy();
        }
        Window.Close();
    }

    /// <summary>
    /// Uses the right hand's weapon, which fits because Shot, the one pose that calls this, is
    /// right-handed.
    /// </summary>
    static void Flash(SceneObject man)
    {
        var gun = man.Descendant(Rig.WeaponR)!;
        Scene.Create(Assets.Get<SceneObject>("FX_Weapons_Muzzle_BulletTrail/Muzzle")!, gun.ToWorld(man.Get<Hold>()!.Kind.Muzzle), gun.Rotation, gun).Get<Particles>()!.Restart();
    }

    /// <summary>
    /// Null when the variable is not set, so that callers can put their own choice after ??.
    /// </summary>
    static string[]? Chosen(string name) =>
        Environment.GetEnvironmentVariable(name)?.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// The first weapon goes into both hands, because a pose may be left-handed; Hold hides the one
    /// in the idle hand. A second name, if given, is slung on his back. At least one name is
    /// needed, and Armoury must know each.
    /// </summary>
    internal static SceneObject Arm(string skin, string[] guns)
    {
        var man = Scene.Create(Assets.Get<SceneObject>("Body/Combatant")!);
        var soldier = man.Add<Soldier>();
        (soldier.Skin, soldier.HasSecondWeapon) = (skin, guns.Length > 1);
        if (man.Descendant("Shade") is var shade && shade != null) (shade.Active, shade.Active) = (false, true);      // now it finds his bones
        man.Add<Animator>().Graph = Assets.Get<AnimatorGraph>("Animator/Soldier");
        man.Add<Hold>().Kind = Armoury.Find(guns[0])!;
        var own = new SceneObject("Gun", man.Descendant(Rig.WeaponR)).Add<Model>();
        own.Shape = "Weapon/" + guns[0];
        Armoury.ShowOwn(own.Object);
        new SceneObject("Gun", man.Descendant(Rig.WeaponL)).Add<Model>().Shape = "Weapon/" + guns[0];
        if (guns.Length == 1) return man;
        var other = Armoury.Find(guns[1])!;
        var slung = new SceneObject("Second", man.Descendant("weapon_sheath"));
        slung.Add<Model>().Shape = "Weapon/" + guns[1];
        slung.LocalPosition = other.Slung;
        Armoury.Sling(slung);
        return man;
    }

    /// As in the lobby.
    internal static void TakeOnStage(SceneObject man) =>
        man.Get<Soldier>()!.TakeOnStage(man.Descendant(Rig.WeaponR)!.AllInChildren<Model>()[0].Object, man.Get<Hold>()!.Kind);

    /// Brings the hands to the weapon, as in a match.
    public sealed class Hold : Component
    {
        /// <summary>
        /// Must be set before the loop's next step, since PoseHands reads it.
        /// </summary>
        public WeaponKind Kind = null!;
        /// <summary>
        /// While true, PoseHands leaves both hands to the clip. From_behind sets it for cheering,
        /// and a clip can change it through SetIKEnable.
        /// </summary>
        public bool OneHanded;

        /// Whether he fires and is followed: see CharacterHuman.
        public bool AimsBeside;

        // As his clip asks for it.
        [Handler] public void SetIKEnable(bool both) => OneHanded = !both;

        /// <summary>
        /// Works out where the weapon should be, turned about its butt and shifted, and has the
        /// animator reach there with both hands: the firing hand keeps its place relative to the
        /// weapon, the other goes to the support point. Nothing is reached for when HoldPlanted
        /// answers true or the pose is one-handed, but the idle hand's weapon is hidden before
        /// that.
        /// </summary>
        protected override void PoseHands(int layer)
        {
            var animator = Object.Get<Animator>()!;
            var soldier = Object.Get<Soldier>()!;
            bool left = animator.GetFloat("HandType") == 1;
            SceneObject gun = Object.Descendant(left ? Rig.WeaponL : Rig.WeaponR)!, other = Object.Descendant(left ? Rig.WeaponR : Rig.WeaponL)!;
            foreach (var model in other.AllInChildren<Model>()) model.Visible = false;
            if (soldier.HoldPlanted() || OneHanded) return;
            var hand = soldier.Bones[(int)(left ? Bone.HandL : Bone.HandR)];
            var off = soldier.OffRifle(Kind, gun, left);
            // No turn unless he aims beside; the left hand turns by the same angle the other way.
            var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, !AimsBeside ? 0 : left ? -CharacterHuman.FiringOutward : CharacterHuman.FiringOutward);
            // With any graph but the soldier's own, this shift replaces the one from OffRifle.
            if (animator.Graph != Assets.Get<AnimatorGraph>("Animator/Soldier"))        // as the lobby does
                off = soldier.IntoReach(gun.ToWorld(Rig.Support(Kind.Support).Translation));
            var butt = gun.ToWorld(Kind.Butt);
            // The butt is the pivot: it moves only by the shift, while points farther along the
            // weapon swing more.
            Vector3 Turned(Vector3 place) => butt + off + Vector3.Transform(place - butt, turn);
            animator.Reach(left ? Limb.LeftHand : Limb.RightHand, Turned(hand.Position), turn * hand.Rotation);
            // The support point is given for the right-handed hold, so the left-handed one needs
            // its mirror image.
            var support = left ? Rig.Mirrored(Rig.Support(Kind.Support)) : Rig.Support(Kind.Support);
            animator.Reach(left ? Limb.RightHand : Limb.LeftHand, Turned(gun.ToWorld(support.Translation)),
                turn * gun.Rotation * Quaternion.CreateFromRotationMatrix(support));
        }
    }
}
