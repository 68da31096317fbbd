/*
 * Puts one figure into the poses of the animator graphs, lets frames pass and measures bones,
 * weapon and hit boxes against fixed limits in metres. The constructor sets up the graph of a
 * match, and Take switches a pose on and lets it settle; tests of the lobby, the stage and the
 * raiders swap the graph. Parameters are set before the frames that are to show them, and
 * measuring comes last. Small components at the figure place the left hand or note what a stance
 * says about the hands. The figure starts at the origin, unturned, so heights in the world are
 * heights above his ground.
 */
using System.IO;
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// The clips against the measures that levels are built to: low cover is 1.2 m high, a corner's edge 0.4 m to the side.
public sealed class SoldierPoseTests : IDisposable
{
    /// <summary>
    /// Field initialisers run before the constructor's body, so the client is there before the
    /// scene is used.
    /// </summary>
    readonly Client client = new();
    readonly SceneObject figure;
    readonly Animator animator;

    /// <summary>
    /// xUnit makes a new instance for each case, so no parameter, graph or component carries over
    /// from one case to the next.
    /// </summary>
    public SoldierPoseTests()
    {
        figure = Scene.Create(Assets.Get<SceneObject>("Body/Human")!, Vector3.Zero, Quaternion.Identity);
        figure.Add<Soldier>();
        animator = figure.Add<Animator>();
        animator.Graph = Assets.Get<AnimatorGraph>("Animator/Soldier");
    }

    public void Dispose() => client.Dispose();

    /// <summary>
    /// The pose's flag stays on afterwards, so a second call adds its pose to the first. The 40
    /// frames let the blend come to its end before anything is measured. Stand type 0 goes with low
    /// cover, 1 with standing.
    /// </summary>
    void Take(string pose, int standType, int coverType)
    {
        animator.SetFloat("StandType", standType);
        animator.SetFloat("CoverType", coverType);
        animator.SetBool(pose, true);
        client.Frames(40);
    }

    /// All the room that his hit boxes take within so many frames.
    Bounds Reach(int frames, Action? eachFrame = null)
    {
        var reach = Bounds.Empty;
        // The list is made once, but the bounds are read anew in each frame, so the result covers
        // the whole movement and not just its last pose.
        var boxes = figure.AllInChildren<Collider>();
        for (int i = 0; i < frames; i++)
        {
            // Runs before the frame, so that what it sets already counts in that frame.
            eachFrame?.Invoke();
            client.Frames();
            foreach (var box in boxes) reach = reach.Join(box.Bounds.Min).Join(box.Bounds.Max);
        }
        return reach;
    }

    [Theory, InlineData(0), InlineData(1), InlineData(2), InlineData(3)]
    public void DuckedHeStaysBelowLowCoverWhateverHeDoes(int coverType)
    {
        Take("Cover", 0, coverType);
        foreach (string action in (string[])["", "Reload", "ChangeWeapon"])
        {
            // Reloading and changing weapons play on layer 1, which shows only with weight; the
            // first round is the pose of the cover alone.
            animator.SetWeight(1, action == "" ? 0 : 1);
            animator.SetBool(action, true);
            int frame = 0;
            // Damage is on for 20 frames and off for 4, so he flinches anew every 24 frames: in 82
            // frames at 0, 24, 48 and 72. The flinches thus fall on different moments of the
            // action.
            var reach = Reach(action == "" ? 280 : action == "Reload" ? 82 : 44, () => animator.SetBool("Damage", frame++ % 24 < 20));
            animator.SetBool(action, false);
            // 1.14 m leaves 6 cm below the top of low cover.
            Assert.True(reach.Max.Y <= 1.14f && reach.Max.Z < .6f, $"{action}: {reach.Max}");
            // Takes the farther of the two sides: from -.5 to .6 gives .6, which passes.
            Assert.True(MathF.Max(-reach.Min.X, reach.Max.X) < .7f, $"{action}: beside the cover is {reach}");
        }
    }

    /// It is what a player sees most of the time: a man with his weapon ready, not a pack between two knees.
    [Theory, InlineData(0, 0), InlineData(0, 1), InlineData(0, 2), InlineData(0, 3), InlineData(1, 1)]
    public void InCoverHeTurnsHisSideToWhoeverFollowsHimAndTheWeaponStandsOut(int standType, int coverType)
    {
        Take("Cover", standType, coverType);
        // Runs from the left shoulder to the right one. Square to the front it lies along X and
        // the angle is 0; with the right shoulder as far back as it is to the side, as in (.3, 0,
        // -.3), it is 45 degrees.
        var trunk = At(Rig.Names[(int)Bone.ArmR]) - At(Rig.Names[(int)Bone.ArmL]);
        Assert.InRange(MathF.Atan2(-trunk.Z, trunk.X) * 180 / MathF.PI, 25, 75);
        // The weapon's origin is at the grip and its Z runs to the muzzle, so this is a point .45
        // m ahead of the hand, seen sideways from the figure's middle.
        float muzzle = figure.ToLocal(figure.Descendant(Rig.WeaponR)!.ToWorld(new(0, 0, .45f))).X;
        Assert.True(muzzle > At(Rig.Names[(int)Bone.ArmR]).X + .12f, $"The muzzle is at {muzzle:0.00}.");
        // Knees and feet have to stay near his middle line, or he would sprawl out of cover.
        foreach (var joint in (ReadOnlySpan<Bone>)[Bone.ShinL, Bone.FootL, Bone.ShinR, Bone.FootR])
            Assert.True(MathF.Abs(At(Rig.Names[(int)joint]).X) < .42f, $"{joint} sprawls: {At(Rig.Names[(int)joint])}");

        Vector3 At(string bone) => figure.ToLocal(figure.Descendant(bone)!.Position);
    }

    [Theory, InlineData(0, 3), InlineData(1, 0), InlineData(1, 1)]
    public void AimingHisLeftHandReachesEveryWeapon(int standType, int coverType)
    {
        Take("Fire", standType, coverType);
        var support = figure.Add<SupportingHand>();
        foreach (var kind in Armoury.All)
        {
            // Each weapon has its own place for the left hand. The component reads it at every
            // pose, so two frames are enough for the hand to follow.
            support.OnWeapon = Rig.Support(kind.Support).Translation;
            client.Frames(2);
            // Goal is worked out from where the weapon is now, so hand and goal belong to the same
            // frame. A place beyond the arm's reach shows up as a gap.
            float gap = Vector3.Distance(figure.Descendant(Rig.Names[(int)Bone.HandL])!.Position, support.Goal);
            Assert.True(gap < .05f, $"{kind.Name}: {gap}");      // half a hand
        }
    }

    /// From the camera of a match the forearm easily lies right behind the upper arm: then the arm looks cut off. So the elbow hangs at
    /// the ribs, and the forearm rises from it outwards, to a weapon beside the shoulder.
    [Theory, InlineData(1, 1), InlineData(0, 0), InlineData(1, 0)]
    public void AimingHeShowsWhoeverFollowsHimForearmAndWeapon(int standType, int coverType)
    {
        Take("Fire", standType, coverType);
        Vector2 shoulder = Joint(Bone.ArmR), elbow = Joint(Bone.ForearmR), hand = Joint(Bone.HandR);
        // The upper arm hangs: the elbow is less than 12 cm out from the shoulder and more than 20
        // cm below it.
        Assert.True(elbow.X - shoulder.X < .12f && shoulder.Y - elbow.Y > .2f, $"The elbow stands off: {elbow - shoulder}");
        // From there the forearm has to go both outwards and up, or the upper arm would cover it
        // in this view.
        Assert.True(hand.X - elbow.X > .05f && hand.Y - elbow.Y > .1f, $"The forearm is hidden: {hand - elbow}");
        Assert.True(hand.X - shoulder.X > .1f, $"The weapon is hidden: {hand - shoulder}");
        // The weapon itself is not needed: its butt is a point in the space of the bone that
        // carries it.
        float butt = Seen(figure.Descendant(Rig.WeaponR)!.ToWorld(Armoury.Find("Kestrel")!.Butt)).X - shoulder.X;
        Assert.True(butt < .08f, $"The butt stands free beside the upper arm: {butt}");

        Vector2 Joint(Bone bone) => Seen(figure.Descendant(Rig.Names[(int)bone])!.Position);

        // In metres, where he is.
        Vector2 Seen(Vector3 place)
        {
            // Moves the place into the view of a camera .72 m to the right, 1.52 m up and 2.8 m
            // behind him. Dividing by the depth and multiplying by 2.8 keeps sizes at his own
            // depth: (0, 1.52, 0) is seen at -.72, but the same point .28 m farther ahead at about
            // -.65.
            var at = figure.ToLocal(place) - new Vector3(.72f, 1.52f, -2.8f);
            return new Vector2(at.X, at.Y) / at.Z * 2.8f;
        }
    }

    /// His back is all that a player sees of himself on the way: the weapon has to stand out beside it at every step.
    [Theory, InlineData(0), InlineData(1), InlineData(2)]
    public void OnTheWayAndWaitingTheWeaponStandsOutBesideHim(int build)
    {
        animator.SetFloat("Build", build);
        animator.SetFloat("Followed", 1);
        animator.SetFloat("Velocity fw", 1);
        foreach (string deed in (string[])["Run", "Stand", "Rise"])
        {
            // The flag has to agree with the state entered below, so that the graph does not lead
            // him out of it again.
            animator.SetBool("Run", deed == "Run");
            // Without a blend, the first look already shows this state and no mixture with the one
            // before.
            animator.Go(deed, seconds: 0);
            // Thirty looks, two frames apart, follow the movement for 60 frames, and shoulder and
            // muzzle are taken from the same frame.
            for (int i = 0; i < 30; i++)
            {
                client.Frames(2);
                float shoulder = figure.ToLocal(figure.Descendant(Rig.Names[(int)Bone.ArmR])!.Position).X;
                float muzzle = figure.ToLocal(figure.Descendant(Rig.WeaponR)!.ToWorld(new(0, 0, .45f))).X;
                Assert.True(muzzle > shoulder + .12f, $"{deed}: the muzzle is {muzzle - shoulder:0.00} m beside the shoulder.");
            }
        }
    }

    /// From behind and from in front a butt that comes out of a back or a belly is the first thing one sees.
    [Theory, InlineData("Run", 1, 1), InlineData("Stand", 1, 1), InlineData("Fire", 1, 1), InlineData("Fire", 0, 3), InlineData("Fire", 1, 0),
        InlineData("Cover", 0, 0), InlineData("Cover", 0, 1), InlineData("Cover", 0, 2), InlineData("Cover", 0, 3), InlineData("Cover", 1, 0), InlineData("Cover", 1, 1)]
    public void NoStockGoesThroughHisBody(string pose, int standType, int coverType)
    {
        animator.SetFloat("Velocity fw", 1);
        Take(pose, standType, coverType);
        var weapon = figure.Descendant(Rig.WeaponR)!;
        foreach (string deed in (string[])["", "Reload"])
        {
            animator.SetWeight(1, deed == "" ? 0 : 1);
            animator.SetBool(deed, true);
            // Twenty looks, four frames apart, cover 80 frames, about the length of a reload.
            for (int i = 0; i < 20; i++)
            {
                client.Frames(4);
                // All three stocks are tried in the same pose, since only the point of the butt
                // differs between them.
                foreach (string name in (string[])["Kestrel", "Heron", "Mammoth"])
                    for (float along = .4f; along <= 1; along += .1f)
                    {
                        // Butt is measured from the grip, so a fraction of it is a point on the
                        // line between them. The first part, next to the hand, is left out.
                        var at = weapon.ToWorld(Armoury.Find(name)!.Butt * along);
                        Assert.False(IsIn(Bone.Hips, at, -.1f, .12f) || IsIn(Bone.Spine, at, 0, .16f) || IsIn(Bone.Chest, at, 0, .2f),
                            $"{deed}: the stock of {name} is in him at {figure.ToLocal(at)}");
                    }
            }
        }

        bool IsIn(Bone bone, Vector3 place, float low, float high)
        {
            // In the bone's own space the test turns and leans with him. Each part of the trunk is
            // a tube with an oval section, .17 m to the side and .125 m to the front: at .1 and .1
            // the length is .99, so inside; at .1 and .11 it is 1.06, so outside.
            var at = figure.Descendant(Rig.Names[(int)bone])!.ToLocal(place);
            return at.Y > low && at.Y < high && new Vector2(at.X / .17f, at.Z / .125f).Length() < 1;
        }
    }

    [Theory, InlineData(1, 1), InlineData(0, 0), InlineData(1, 0)]
    public void AimingAPistolIsBesideTheTrunkWhereWhoeverFollowsHimSeesIt(int standType, int coverType)
    {
        Take("Fire", standType, coverType);
        // Adds the offset to the hand's place by itself, as no pistol is held here; what counts is
        // where the hand would end up.
        var hand = figure.Descendant(Rig.Names[(int)Bone.HandR])!.Position + figure.Get<Soldier>()!.OffBody(left: false, ahead: .04f);
        Assert.True(figure.ToLocal(hand).X > .22f, $"{figure.ToLocal(hand)}");
    }

    [Theory, InlineData("Wren"), InlineData("Bulldog")]
    public void InTheLobbyAPistolIsHeldBeforeTheBody(string weapon)
    {
        var kind = Armoury.Find(weapon)!;
        // The parameter ShortGun below suits only short weapons, so a kind that is not short must
        // fail here and not at some distance.
        Assert.True(kind.IsShort);
        animator.Graph = Assets.Get<AnimatorGraph>("Animator/Lobby_pc");
        animator.SetFloat("ShortGun", 1);
        var held = figure.Descendant(Rig.WeaponR)!;
        for (int i = 0; i < 40; i++)        // all of his idle moves
        {
            client.Frames(30);
            LeftForearmIsOutside(figure, $"{i}");
            Vector3 grip = figure.ToLocal(held.Position), muzzle = figure.ToLocal(held.ToWorld(kind.Muzzle));
            // Grip and muzzle are both well ahead of him, and the muzzle lies at least 10 cm
            // farther to his left than the grip. So the pistol points across him and shows its
            // side to whoever stands before him.
            Assert.True(MathF.Min(grip.Z, muzzle.Z) > .2f && grip.X - muzzle.X > .1f, $"{i}: its side is not seen: from {grip} to {muzzle}");
        }
    }

    /// Weapons are longer than some arms: a hand beside its handguard is what one sees first.
    [Theory, InlineData("Mammoth"), InlineData("Toad"), InlineData("Bison"), InlineData("Hornet")]
    public void InTheLobbyBothHandsAreOnTheWeaponWhereverAStanceHasIt(string weapon)
    {
        animator.Graph = Assets.Get<AnimatorGraph>("Animator/Lobby_pc");
        animator.SetFloat("Muzzle", Armoury.Find(weapon)!.Muzzle.Z);
        var hands = figure.Add<HandsInTheLobby>();
        hands.OnWeapon = Rig.Support(Armoury.Find(weapon)!.Support).Translation;
        foreach (var stance in Enum.GetValues<Stance>())
        {
            animator.SetFloat("Stance", (int)stance);
            // Has to be cleared before the state is entered, as the stance sets it while the
            // frames run; otherwise the answer of the stance before would still stand.
            hands.Both = false;
            animator.Go("Idle", seconds: 0);
            client.Frames(6);
            // In this stance the left hand is elsewhere, so there is nothing to measure.
            if (!hands.Both) continue;
            float away = Vector3.Distance(figure.Descendant(Rig.WeaponR)!.ToWorld(hands.OnWeapon), figure.Descendant(Rig.Names[(int)Bone.HandL])!.Position);
            Assert.True(away < .02f, $"{stance}: the left hand is {away:0.000} m beside {weapon}");
        }
    }

    /// <summary>
    /// Read from the folder, so a new skin is tested without a change here.
    /// </summary>
    public static TheoryData<string> Skins =>
        [.. Directory.GetFiles(Path.Combine(Client.Content, "BuiltIn/Skins"), "*.skin").Select(file => Path.GetFileNameWithoutExtension(file))];

    /// Whoever he is and whatever he carries: his palm is on it, it goes through neither him nor the ground, and a heavy one rests on something.
    [Theory, MemberData(nameof(Skins))]
    public void OnTheStageEveryWeaponIsInHisHandAndNotInHim(string skin)
    {
        var soldier = figure.Get<Soldier>()!;
        soldier.Skin = skin;
        animator.Graph = Assets.Get<AnimatorGraph>("Animator/Lobby_pc");
        soldier.TakeStance();
        var hands = figure.Add<HandsInTheLobby>();
        var gun = new SceneObject("Gun", figure.Descendant(Rig.WeaponR)!);
        // Gathers what is wrong over all weapons, so that one run names every fault of this skin
        // and not only the first.
        var wrong = new List<string>();
        foreach (var kind in Armoury.All)
        {
            // Comes before the state is entered, since the way he carries this weapon, planted or
            // in his hands, decides both the pose and the limits below.
            soldier.TakeOnStage(gun, kind);
            (hands.Both, hands.OnWeapon) = (false, Rig.Support(kind.Support).Translation);
            animator.Go("Idle", seconds: 0);
            client.Frames(6);
            // A planted weapon is held at its staff point, which therefore must be set for each
            // kind that he plants; any other is held 10 cm below the gun's origin.
            float palm = Vector3.Distance(soldier.Palm, gun.ToWorld(soldier.IsPlanting ? kind.Staff!.Value : new(0, -.1f, -.006f)));
            if (palm > .02f) wrong.Add($"{kind.Name}: the palm is {palm:0.00} m beside it");
            float lowest = MathF.Min(gun.ToWorld(kind.Butt).Y, gun.ToWorld(kind.Muzzle).Y);
            // A planted weapon has to touch the ground, from -.02 to .03 m, while a carried one
            // has to stay at least .02 m above it. So an end at .01 is right only for the former
            // and one at .05 only for the latter.
            if (lowest < (soldier.IsPlanting ? -.02f : .02f) || soldier.IsPlanting && lowest > .03f) wrong.Add($"{kind.Name} ends {lowest:0.00} m above the ground");
            for (float along = 0; along <= 1; along += .05f)
            {
                var at = Vector3.Lerp(gun.ToWorld(kind.Butt), gun.ToWorld(kind.Muzzle), along);
                // Each part has its own range along the bone, then its half width and half depth.
                // The leg's ranges are negative because thigh and shin run down from their joints.
                if (IsIn(Bone.Hips, at, -.1f, .12f, .15f, .11f) || IsIn(Bone.Spine, at, 0, .16f, .15f, .11f) || IsIn(Bone.Chest, at, 0, .2f, .16f, .11f)
                    || IsIn(Bone.Head, at, .02f, .24f, .11f, .12f) || IsIn(Bone.ThighR, at, -.4f, -.1f, .07f, .07f) || IsIn(Bone.ShinR, at, -.4f, 0, .06f, .06f))
                    wrong.Add($"{kind.Name} is in him at {figure.ToLocal(at):0.00}");
            }
        }
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));

        bool IsIn(Bone bone, Vector3 place, float low, float high, float wide, float deep)
        {
            var at = soldier.Bones[(int)bone].ToLocal(place);
            return at.Y > low && at.Y < high && new Vector2(at.X / wide, at.Z / deep).Length() < 1;
        }
    }

    /// Who kneels on the stage, whether his weapon stands beside him or he has it in both hands.
    [Theory, InlineData("Kestrel"), InlineData("Mammoth")]
    public void OnTheStageAKneeRestsOnTheGround(string weapon)
    {
        var soldier = figure.Get<Soldier>()!;
        var gun = new SceneObject("Gun", figure.Descendant(Rig.WeaponR)!);
        animator.Graph = Assets.Get<AnimatorGraph>("Animator/Lobby_pc");
        // Only the skins whose stance is Stalk kneel.
        foreach (string skin in Skins.Select(row => row.Data).Where(skin => Wardrobe.Find(skin).Stance == Stance.Stalk))
        {
            soldier.Skin = skin;
            soldier.TakeOnStage(gun, Armoury.Find(weapon)!);
            animator.Go("Idle", seconds: 0);
            client.Frames(6);
            var pose = soldier.Pose();
            float knee = float.MaxValue;
            foreach (var vertex in SoldierShape.Build(soldier.Outfit, onStage: true).Vertices)
            {
                // Skin packs three bytes: the first bone, the second bone and, in the third, the
                // second bone's share of 255. So 0 follows the first bone alone, 255 the second
                // alone, and 128 about half of each.
                var (one, other) = ((Bone)(vertex.Skin & 255), (Bone)(vertex.Skin >> 8 & 255));
                // Keeps the skin of the right thigh and shin, where the knee is; vertices that
                // also hang on the hips or the foot would blur the result.
                if (one is not (Bone.ThighR or Bone.ShinR) || other is not (Bone.ThighR or Bone.ShinR)) continue;
                // Blends the two bones by the vertex's share, so the knee is measured on the bent
                // mesh and not at the joint inside it.
                var bent = Matrix4x4.Lerp(pose[(int)one], pose[(int)other], (vertex.Skin >> 16 & 255) / 255f);
                knee = MathF.Min(knee, Vector3.Transform(vertex.Position, bent).Y);
            }
            // The lowest vertex may be 12 mm above or below the ground. Were no vertex kept, knee
            // would still be the largest float and this would fail.
            Assert.True(MathF.Abs(knee) < .012f, $"{skin}: his knee is {knee:0.000} m above the ground");
        }
    }

    /// <summary>
    /// Places the hands in the lobby: a planted weapon goes first, and only if there is none and
    /// the stance has asked for both hands does the left one go to OnWeapon. The tests clear Both
    /// before each stance.
    /// </summary>
    sealed class HandsInTheLobby : Component
    {
        public Vector3 OnWeapon;
        public bool Both;

        [Handler] public void SetIKLobbyWeapon() => Both = true;

        protected override void PoseHands(int layer)
        {
            if (!Object.Get<Soldier>()!.HoldPlanted() && Both) Object.Get<Soldier>()!.HoldInBoth(Object.Descendant(Rig.WeaponR)!.ToWorld(OnWeapon), Quaternion.Identity);
        }
    }

    /// The longest, the heaviest, the usual one and one with all of it behind the grip.
    [Theory, InlineData("Osprey"), InlineData("Mammoth"), InlineData("Kestrel"), InlineData("Lynx")]
    public void InTheLobbyNoWeaponIsStuckInTheGround(string weapon)
    {
        var kind = Armoury.Find(weapon)!;
        animator.Graph = Assets.Get<AnimatorGraph>("Animator/Lobby_pc");
        animator.SetFloat("Muzzle", kind.Muzzle.Z);
        foreach (var stance in Enum.GetValues<Stance>())
        {
            animator.SetFloat("Stance", (int)stance);
            animator.Go("Idle", seconds: 0);
            client.Frames(4);
            var held = figure.Descendant(Rig.WeaponR)!;
            // Either end can be the lower one, depending on whether the stance points the weapon
            // up or down.
            float lowest = MathF.Min(figure.ToLocal(held.ToWorld(kind.Muzzle)).Y, figure.ToLocal(held.ToWorld(kind.Butt)).Y);
            Assert.True(lowest > -.08f, $"{stance}: {weapon} is {-lowest:0.00} m deep in the ground.");
        }
    }

    /// Here players look at the soldier whom they are about to buy.
    [Theory, InlineData(Stance.Ready), InlineData(Stance.Light), InlineData(Stance.Heavy), InlineData(Stance.Easy), InlineData(Stance.Guard),
        InlineData(Stance.Firm), InlineData(Stance.Stalk)]
    public void InTheLobbyNoStockGoesThroughTheArmThatHoldsIt(Stance stance)
    {
        animator.Graph = Assets.Get<AnimatorGraph>("Animator/Lobby_pc_f");
        animator.SetFloat("Stance", (int)stance);
        animator.Go("Idle", seconds: 0);
        SceneObject weapon = figure.Descendant(Rig.WeaponR)!,
            shoulder = figure.Descendant(Rig.Names[(int)Bone.ArmR])!,
            elbow = figure.Descendant(Rig.Names[(int)Bone.ForearmR])!, hand = figure.Descendant(Rig.Names[(int)Bone.HandR])!;
        for (int i = 0; i < 20; i++)
        {
            client.Frames(6);
            // Below zero the point runs from the elbow up to the shoulder, above zero from the
            // elbow towards the hand: -1 is the shoulder, 0 the elbow, .5 the middle of the
            // forearm. It stops before the hand, which has to be close to the weapon.
            for (float along = -1; along < .75f; along += .1f)
                for (float behind = .16f; behind < .34f; behind += .03f)
                {
                    var arm = along < 0 ? Vector3.Lerp(elbow.Position, shoulder.Position, -along) : Vector3.Lerp(elbow.Position, hand.Position, along);
                    // A point on the stock, from 16 cm behind the grip backwards; 5 cm leaves room
                    // for the thickness of the arm.
                    float apart = Vector3.Distance(arm, weapon.ToWorld(new(0, -.01f, -behind)));
                    Assert.True(apart > .05f, $"{apart:0.000} m are between them, {along:0.0} of the way from elbow to hand, {behind:0.00} m behind it.");
                }
        }
    }

    /// <summary>
    /// Walks from the left elbow to the hand and wants each point outside an oval around the chest,
    /// .19 m to the side and .14 m to the front. Height is not looked at, so an arm above or below
    /// the chest has to keep clear as well. A point .1 to the side and .1 ahead gives .89 and
    /// fails; with .13 ahead it is 1.07 and passes.
    /// </summary>
    internal static void LeftForearmIsOutside(SceneObject figure, string when)
    {
        SceneObject chest = figure.Descendant(Rig.Names[(int)Bone.Chest])!, elbow = figure.Descendant(Rig.Names[(int)Bone.ForearmL])!,
            hand = figure.Descendant(Rig.Names[(int)Bone.HandL])!;
        for (float along = 0; along <= 1; along += .1f)
        {
            var at = chest.ToLocal(Vector3.Lerp(elbow.Position, hand.Position, along));
            var girth = new Vector2(at.X / .19f, at.Z / .14f);
            Assert.True(girth.Length() > 1, $"{when}: the left arm is in him at {at}");
        }
    }

    sealed class SupportingHand : Component
    {
        public Vector3 OnWeapon;
        /// <summary>
        /// Worked out at each reading, so it follows the weapon as the pose changes.
        /// </summary>
        public Vector3 Goal => Object.Descendant(Rig.WeaponR)!.ToWorld(OnWeapon);

        protected override void PoseHands(int layer) => Object.Get<Animator>()!.Reach(Limb.LeftHand, Goal, Quaternion.Identity);
    }

    /// Else the lobby would pull a hand that rests on the belt to the weapon.
    [Fact]
    public void AStanceInTheLobbySaysWhetherBothHandsHoldTheWeapon()
    {
        foreach (var stance in Enum.GetValues<Stance>()) SaysWhetherBothHandsHoldTheWeapon(stance);
    }

    void SaysWhetherBothHandsHoldTheWeapon(Stance stance)
    {
        animator.Graph = Assets.Get<AnimatorGraph>("Animator/Lobby_pc");
        animator.SetFloat("Stance", (int)stance);
        // A new listener for each stance starts without an answer, so it cannot pass on what an
        // earlier stance has said.
        var told = figure.Add<ToldOfHands>();
        client.Frames(20);
        var support = figure.Descendant(Rig.WeaponR)!.ToWorld(Rig.Support(new(0, .012f, .27f)).Translation);
        float away = Vector3.Distance(support, figure.Descendant(Rig.Names[(int)Bone.HandL])!.Position);
        // The comparison of away is made first, and its result is compared with Both. A stance
        // that says nothing leaves null, which equals neither true nor false, so silence fails
        // too.
        Assert.True(told.Both == away < .2f, $"{stance}: the hand is {away} m from the weapon");
    }

    /// <summary>
    /// Notes the last thing said about the hands; null means that nothing was said.
    /// </summary>
    sealed class ToldOfHands : Component
    {
        public bool? Both;

        [Handler] public void SetIKLobbyWeapon() => Both = true;
        [Handler] public void SetIKEnable(bool on) => Both = on;
    }

    [Theory, InlineData("Raider"), InlineData("Marauder"), InlineData("Brute")]
    public void ARaiderStandsUprightWithBothHandsOnHisGunAndTheGiantHoldsItInOne(string skin)
    {
        figure.Get<Soldier>()!.Skin = skin;
        animator.Graph = Assets.Get<AnimatorGraph>("MN_Raiders/Footman");
        figure.Get<Soldier>()!.TakeStance();
        // He has to walk first and then stop, for it is the change to rest that picks the stance
        // measured below.
        foreach (float speed in (ReadOnlySpan<float>)[2, 0])        // his stance is chosen as he comes to rest
        {
            animator.SetFloat("Speed", speed);
            client.Frames(40);
        }
        var gun = figure.Descendant(Rig.WeaponR)!;
        Assert.InRange(figure.Descendant(Rig.Names[(int)Bone.Head])!.Position.Y, 1.36f, 1.6f);
        Assert.InRange(gun.ToWorld(new(0, 0, .6f)).Y, .8f, 1.75f);       // the muzzle, not between his knees
        float away = Vector3.Distance(gun.ToWorld(Rig.Support(new(0, .012f, .27f)).Translation), figure.Descendant(Rig.Names[(int)Bone.HandL])!.Position);
        // Both sides are truth values: for the giant the hand must not be within 5 cm, for the
        // others it must. At .03 m a Raider passes and a Brute fails.
        Assert.True(away < .05f == (skin != "Brute"), $"The left hand is {away} m from the weapon");
    }

    /// Behind her as she runs, ahead of where it hangs as she stops, and at rest a moment later.
    [Fact]
    public void APonyTailSwingsWithWhoWearsIt()
    {
        var soldier = figure.Get<Soldier>()!;
        soldier.Skin = "Scout";
        // Lets the tail settle, so that hangs is its place at rest, which all later values are
        // compared with.
        for (int i = 0; i < 150; i++) Go(0);
        float hangs = Behind();
        for (int i = 0; i < 60; i++) Go(5);
        float runs = Behind(), stops = runs;
        for (int i = 0; i < 20; i++)
        {
            Go(0);
            // The swing forward is short, so the smallest value of these 20 frames is kept, not
            // the last one.
            stops = MathF.Min(stops, Behind());
        }
        for (int i = 0; i < 90; i++) Go(0);
        Assert.True(runs > hangs + .05f && stops < hangs - .005f && MathF.Abs(Behind() - hangs) < .02f, $"{hangs}: {runs}, {stops}, {Behind()}");

        void Go(float speed)
        {
            figure.Position += Vector3.UnitZ * speed * Clock.Delta;
            client.Frames();
            soldier.Pose();
        }

        // Follows a point .3 m below the band with the hair's matrix. Taken from the figure's own
        // Z, the way he has run drops out: at 5 with the tail at 4.8 it is .2, and more means
        // farther behind.
        float Behind() => figure.Position.Z - Vector3.Transform(Rig.Band - Vector3.UnitY * .3f, soldier.Pose()[Rig.Hair]).Z;
    }

    /// His shut lids are a part of the mesh that waits behind his eyes.
    [Fact]
    public void OnAStageHeBlinksNowAndThenAndInAMatchNever()
    {
        var soldier = figure.Get<Soldier>()!;
        Assert.Equal(0, Blinks());
        soldier.StepOnStage();
        Assert.InRange(Blinks(), 2, 6);

        int Blinks()
        {
            int count = 0;
            bool was = false;
            for (int i = 0; i < 900; i++, client.Frames())
            {
                // While his eyes are open the lids have exactly the head's matrix, so any
                // difference means that they are shut.
                bool isShut = soldier.Pose()[Rig.Lids] != soldier.Pose()[(int)Bone.Head];
                // Counts only the change from open to shut, so a blink that lasts several frames
                // counts once.
                if (isShut && !was) count++;
                was = isShut;
            }
            return count;
        }
    }

    /// Behind low cover he had his weapon in his shoulder.
    [Theory, InlineData("DieLow"), InlineData("DieLowFront"), InlineData("DieBack"), InlineData("DieFront")]
    public void WhoHasFallenHasHisWeaponBesideHimOnTheGround(string name)
    {
        var clip = Assets.Get<Clip>("Animator/Soldier/" + name)!;
        // Otherwise the animator would write its own pose over the bones set by hand below.
        animator.Enabled = false;
        // Only the first bone is moved; the others keep their distances and just turn, so the last
        // pose of the fall is complete without playing it.
        figure.Get<Soldier>()!.Bones[0].LocalPosition = clip.LastPlaceOf(Rig.Names[0]);
        foreach (var bone in figure.Get<Soldier>()!.Bones) bone.LocalRotation = clip.LastTurnOf(bone.Name);
        var gun = figure.Descendant(Rig.WeaponR)!;
        // Looks at the stock, the grip and a point near the muzzle: if all three are low, the
        // weapon lies flat and does not stand on one end.
        foreach (float along in (ReadOnlySpan<float>)[-.3f, 0, .55f]) Assert.InRange(gun.ToWorld(new(0, 0, along)).Y, -.04f, .2f);
    }

    [Fact]
    public void FiringOverLowCoverTheMuzzleIsFree()
    {
        Take("Fire", 0, 3);
        // At least 7 cm above cover that is 1.2 m high.
        Assert.InRange(figure.Descendant(Rig.WeaponR)!.Position.Y, 1.27f, 1.45f);
    }

    [Fact]
    public void AtACornerHeHidesBehindTheEdgeAndLeansPastItToFire()
    {
        Take("Cover", 1, 0);
        // His hit boxes stay behind the edge at .4 m through 240 frames of waiting.
        Assert.InRange(Reach(240).Max.X, 0, .4f);
        // Cover is still on from the first call, as in a match, where he leans out of his cover to
        // fire.
        Take("Fire", 1, 0);
        Assert.InRange(figure.Descendant(Rig.WeaponR)!.Position.X, .44f, .7f);
    }
}
