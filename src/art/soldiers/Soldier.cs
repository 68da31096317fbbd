using System;
using System.Numerics;

namespace Art;

/// A soldier in one of the skins of the Wardrobe: &lt;Soldier skin="Ranger" /&gt;.
public sealed partial class Soldier : Puppet
{
    static readonly Matrix4x4[] armsOut = ArmsOut();

    [Stored] string skin = "Ranger";
    bool hasSecondWeapon, isPosed, hasHandFree, restsOnMuzzle;

    public override Skeleton Skeleton => Rig.Skeleton;

    /// The skin's name.
    public string Skin
    {
        get => skin;
        set
        {
            skin = value;
            Redress();
            Dress();
            PlaceSheath();
            TieHair();
            SizeHead();
            TakeStance();
        }
    }

    public Outfit Outfit => Wardrobe.Find(skin);

    /// Whether he has a second weapon, and so the straps for it on his back.
    public bool HasSecondWeapon
    {
        get => hasSecondWeapon;
        set
        {
            if (value == hasSecondWeapon) return;
            hasSecondWeapon = value;
            Redress();
        }
    }

    /// Tells his animator how heavily he is built, and how he stands in the lobby. To be called again when that begins anew.
    public void TakeStance()
    {
        var animator = Object.Get<Animator>();
        if (animator == null) return;
        animator.SetFloat("Build", Outfit.Slim ? 1 : Outfit.Broad ? 2 : 0);
        animator.SetFloat("Stance", (int)Outfit.Stance);
    }

    /// <summary>From now on somebody only looks at him: he is drawn like his portrait.</summary>
    /// <param name="lit">Whether by a stage's lamps; else he has the light of the place where he stands.</param>
    public void StepOnStage(bool lit = true)
    {
        (Finest, isPosed, OnStage, steppedUp) = (Detail.Close, true, lit, Clock.Now);
        Redress();
        SizeHead();
    }

    /// People look at a face. In a match his hit box says how large his head is; on a stage only a mask or a helmet does.
    void SizeHead()
    {
        const float Open = 1.11f;
        if (isPosed) Bones[(int)Bone.Head].LocalScale = new(Outfit.IsOpen ? Open : 1);
    }

    protected override void PoseHands(int layer)
    {
        if (isPosed && Camera.Main is var viewer && viewer != null) MeetEyes(viewer.Object.Position);
    }

    /// He looks at whoever looks at him, his head turned a little aside as his eyes are painted: as far as a neck goes, and not at
    /// somebody behind him.
    void MeetEyes(Vector3 viewer)
    {
        const float Neck = .95f, Nod = .3f, Ahead = 1.3f, Behind = 2.2f;       // radians
        var head = Bones[(int)Bone.Head];
        var way = Vector3.Transform(viewer - head.ToWorld(new(0, .12f, 0)), Quaternion.Inverse(head.Rotation));
        float aside = MathF.Atan2(way.X, way.Z), up = MathF.Atan2(way.Y, float.Hypot(way.X, way.Z));
        float follows = Smoothing.Step(Behind, Ahead, MathF.Abs(aside)), turn = Math.Clamp(aside + SoldierShape.Glance, -Neck, Neck);
        var glance = Aside();
        head.LocalRotation *= Quaternion.CreateFromYawPitchRoll((turn + glance.X) * follows, (glance.Y - Math.Clamp(up, -Nod, Nod)) * follows, 0);
    }

    /// Puts all bones where a pose wants them; see BodyPose for its numbers.
    public void Take(ReadOnlySpan<float> pose)
    {
        Span<Quaternion> turns = stackalloc Quaternion[Rig.Count];
        Bones[0].LocalPosition = BodyPose.Solve(pose, turns);
        for (int i = 0; i < turns.Length; i++) Bones[i].LocalRotation = turns[i];
    }

    /// The way from where a clip, made with a rifle, has the hand to where it holds a weapon.
    public Vector3 OffRifle(WeaponKind kind, SceneObject weapon, bool left) =>
        kind.IsCompact ? OffBody(left, kind.Support.Z) : weapon.Forward * kind.Ahead;

    /// How far his weapon has to come to him, or the left arm would be too short for the place where that hand holds it.
    public Vector3 IntoReach(Vector3 support)
    {
        const float FromShoulder = .05f;       // metres that it comes forward for this
        SceneObject arm = Bones[(int)Bone.ArmL], elbow = Bones[(int)Bone.ForearmL], hand = Bones[(int)Bone.HandL];
        float reach = (Vector3.Distance(arm.Position, elbow.Position) + Vector3.Distance(elbow.Position, hand.Position)) * .97f + FromShoulder;
        var back = arm.Position - support;
        return back * MathF.Max(0, 1 - reach / back.Length());
    }

    /// Puts the left hand on his weapon, which the right one brings to it.
    public void HoldInBoth(Vector3 support, Quaternion turn, float weight = 1)
    {
        SceneObject main = Bones[(int)Bone.HandR];
        var animator = Object.Get<Animator>()!;
        var nearer = IntoReach(support) * weight;
        if (nearer != default) animator.Reach(Limb.RightHand, main.Position + nearer, main.Rotation);
        animator.Reach(Limb.LeftHand, support + nearer, turn, weight, weight);
    }

    /// <summary>
    /// The way from where a clip has the hand to where it holds a short gun. Clips are made with a rifle: its fore-end keeps the other
    /// arm off the body, which a pistol's grip would draw it into.
    /// </summary>
    /// <param name="ahead">How far before this hand the other one holds the gun.</param>
    public Vector3 OffBody(bool left, float ahead)
    {
        SceneObject chest = Bones[(int)Bone.Chest], hand = Bones[(int)(left ? Bone.HandL : Bone.HandR)];
        var at = chest.ToLocal(hand.Position);
        float raised = Math.Clamp((at.Y + .1f) / .18f, 0, 1);       // from the belt to the shoulder
        // Aiming he stands sideways: ahead of him is not ahead of his chest.
        var front = Vector3.Transform(Object.Forward, Quaternion.Inverse(chest.Rotation));
        var sideways = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(front.X, front.Z) * raised);
        at = Vector3.Transform(at, Quaternion.Inverse(sideways));
        var free = new Vector3(float.Lerp(at.X * .3f, left ? -.25f : .25f, raised), MathF.Max(at.Y, -.12f),
            MathF.Max(at.Z, float.Lerp(.28f, .4f, raised) - ahead));
        return chest.ToWorld(Vector3.Transform(free, sideways)) - hand.Position;
    }

    protected override MeshStore.Entry Order(Detail detail)
    {
        var outfit = Outfit;
        bool slung = hasSecondWeapon, onStage = isPosed && detail == Detail.Close, free = onStage && hasHandFree, rests = free && restsOnMuzzle;
        return MeshStore.Order((outfit, detail, slung, onStage, free, rests), () =>
        {
            var builder = SoldierShape.Build(outfit, detail, slung, onStage, free, rests);
            if (detail == Detail.Shadow) return builder;
            LightBake.Occlude(builder, armsOut, .3f);
            SoldierShape.LightLip(builder);
            SoldierShape.LightJoints(builder, wristsToo: onStage);
            return builder;
        });
    }

    /// The pose in which closeness is measured: the arms away from the body, as they mostly are.
    static Matrix4x4[] ArmsOut()
    {
        var pose = BodyPose.Usual();
        foreach (var part in BodyPose.Parts)
            if (part.Name is "gripL" or "gripR") pose[part.At] = 0;
            else if (part.Name is "handL" or "handR")
                (pose[part.At], pose[part.At + 1], pose[part.At + 2]) = (part.Name == "handL" ? -.42f : .42f, 1, .12f);
        var turns = new Quaternion[Rig.Count];
        var bones = new Matrix4x4[Rig.Parts];
        Rig.Skin(turns, BodyPose.Solve(pose, turns), bones);
        return bones;
    }

    protected override void Created()
    {
        base.Created();
        if (SharedMaterial == null) Dress();
        PlaceSheath();
        TieHair();
    }

    protected override void Started() => TakeStance();

    SceneObject? Sheath => Object.Descendant("weapon_sheath");

    /// The second weapon rests on whatever he has on his back.
    void PlaceSheath()
    {
        var sheath = Sheath;
        if (sheath == null) return;
        Matrix4x4.Decompose(Outfit.Sheath, out var scale, out var turn, out var place);
        (sheath.LocalPosition, sheath.LocalRotation, sheath.LocalScale) = (place, turn, scale);
    }

    void Dress() => SharedMaterial = Wardrobe.MaterialOf(Outfit);
}
