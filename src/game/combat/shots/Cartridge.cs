using System.Numerics;

namespace Game;

// An empty shell: it is thrown and spun whenever it is shown. One that flies past the lens would be a nugget in the picture.
[Stored, Order(Order.Default, Order.Markers)]
public sealed class Cartridge : Component
{
    const float AtLens = 1;         // metres

    public bool relativeForce = true, relativeTorque = true;        // along its own axes, or the world's
    public float x, xDeviation, y, yDeviation, z, zDeviation;
    public float xRot, xRotDeviation, yRot, yRotDeviation, zRot, zRotDeviation;
    public float torqueScale = .1f;

    Model? shell;

    protected override void Created() => shell = Object.Get<Model>();

    protected override void Activated()
    {
        var body = Object.Get<Body>();
        if (body == null) return;
        body.Velocity = body.AngularVelocity = Vector3.Zero;
        body.AddForce(new(Around(x, xDeviation), Around(y, yDeviation), Around(z, zDeviation)), relativeForce);
        var spin = new Vector3(Around(xRot, xRotDeviation), Around(yRot, yRotDeviation), Around(zRot, zRotDeviation));
        body.AddTorque(spin * torqueScale, relativeTorque);
    }

    protected override void LateTick()
    {
        if (shell != null && Camera.Main is var eye && eye != null)
            shell.Visible = Vector3.Distance(eye.Object.Position, Object.Position) > AtLens;
    }

    static float Around(float value, float deviation) => Chance.Effects.Range(value - deviation, value + deviation);
}
