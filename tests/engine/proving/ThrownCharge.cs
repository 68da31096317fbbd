/*
 * Flies as a physics body, counts its bounces and goes off when its fuse ends. Throw builds the
 * object with all that the callbacks need and starts the fuse. Touched and PhysicsStep keep the
 * record that the proving ground reads, and GoOff shows the blast and fells the fighters nearby.
 */
using System.Collections.Generic;
using System.Numerics;

namespace Engine.Tests.Proving;

/// A grenade: flies, bounces, and goes off in time.
public sealed class ThrownCharge : Component
{
    const float Fuse = 2, Reach = 3;

    public int Bounces { get; private set; }
    public bool WentOff { get; private set; }
    public float Farthest { get; private set; } = float.MinValue;

    public static ThrownCharge Throw(Vector3 from, Vector3 velocity)
    {
        var o = new SceneObject("Charge") { Layer = Layers.Number("Projectile"), Position = from };
        o.Add<SphereCollider>().Radius = .06f;
        var look = o.Add<Model>();
        (look.Shape, look.Options) = ("Box", new("OliveDark") { Size = new(.1f, .12f, .1f) });
        var body = o.Add<Body>();
        (body.Fast, body.Mass, body.Velocity, body.AngularVelocity) = (true, .4f, velocity, new(9, 2, 4));
        Fighter.Speaker(o, "SND_Effect/GrenadeBounce", 3);
        var charge = o.Add<ThrownCharge>();
        // The fuse runs from the throw, not from the first bounce.
        charge.After(Fuse, charge.GoOff);
        return charge;
    }

    protected override void Touched(in Contact contact)
    {
        Bounces++;
        Object.Get<Sound>()!.Play();
    }

    protected override void PhysicsStep()
    {
        // Looks along Z alone, the way to the wall, and in physics steps, so that a short trip
        // beyond it between two frames is noted too.
        if (Object.Position.Z > Farthest) Farthest = Object.Position.Z;
    }

    void GoOff()
    {
        WentOff = true;
        var blast = ProvingGround.Show("Basic/Explosion", Object.Position, Vector3.UnitY);
        Fighter.Speaker(blast.Object, "SND_Effect/Explosion", 12).Play();
        var near = new List<Collider>();
        Physics.InSphere(Object.Position, Reach, Layers.Mask("CharacterHitBox", "Default"), near);
        // A man turns up once for each of his colliders; Fall ignores the repeats. One who stands
        // level with the charge along X is pushed by (1, 1, 0) * 7, outwards and up alike.
        foreach (var thing in near)
            if (thing.Object.InParents<Fighter>() is var man && man != null)
                man!.Fall((Vectors.Normalise(man.Object.Position - Object.Position) + Vector3.UnitY) * 7);
        // Hidden and held still but not destroyed, so that its record can still be read.
        Object.Get<Model>()!.Visible = false;
        Object.Get<Body>()!.Kinematic = true;
    }
}
