using System.Numerics;

namespace Engine;

/// A soldier in one of the skins of the Wardrobe: &lt;Soldier skin="Ranger" /&gt;.
public sealed class Soldier : Puppet
{
    static readonly Matrix4x4[] armsOut = ArmsOut();

    [Stored] string skin = "Ranger";

    public override Skeleton Skeleton => Skeleton.Soldier;

    /// The skin's name; an unknown one changes nothing.
    public string Skin
    {
        get => skin;
        set
        {
            if (Wardrobe.Find(value) == null) return;
            skin = value;
            Redress();
            Dress();
        }
    }

    public Outfit Outfit => Wardrobe.Find(skin) ?? Wardrobe.Ranger;

    /// Puts all bones where a pose wants them. Returns the place of the weapon in the soldier's own space.
    public Matrix4x4 Take(Pose pose, WeaponKind? weapon = null)
    {
        var solver = new PoseSolver();
        solver.Solve(pose, weapon);
        for (int i = 0; i < Bones.Length; i++)
        {
            var place = solver.Place((Bone)i) * Object.Matrix;
            Bones[i].Place(place.Translation, Quaternion.CreateFromRotationMatrix(place));
        }
        return solver.Weapon;
    }

    private protected override MeshStore.Entry Order(Detail detail)
    {
        var outfit = Outfit;
        return MeshStore.Order((skin, detail), () =>
        {
            var builder = SoldierShape.Build(outfit, detail);
            if (detail != Detail.Shadow) LightBake.Occlude(builder, armsOut, .3f);
            return builder;
        });
    }

    /// The pose in which closeness is measured: the arms away from the body, as they mostly are.
    static Matrix4x4[] ArmsOut()
    {
        var solver = new PoseSolver();
        solver.Solve(Pose.Relaxed with { HandL = new(-.42f, 1, .12f), HandR = new(.42f, 1, .12f) });
        var pose = new Matrix4x4[Skeleton.Soldier.Count];
        for (int i = 0; i < pose.Length; i++) pose[i] = Matrix4x4.CreateTranslation(-Skeleton.Soldier.Rest[i]) * solver.Place((Bone)i);
        return pose;
    }

    protected override void Created()
    {
        base.Created();
        if (SharedMaterial == null) Dress();
    }

    void Dress() => SharedMaterial = Wardrobe.MaterialOf(Outfit);
}
