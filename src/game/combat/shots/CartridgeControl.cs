/*
 * Keeps a pool of shells built from one template and shows one at the given place for each call.
 * Without a template there is no pool, and calls do nothing.
 */
namespace Game;

// Throws a weapon's shells. They hide by themselves, and are used again then.
public sealed class CartridgeControl : Component
{
    [Stored] public SceneObject? cartridgePrefab;
    ObjectPoolManager? objPoolManagerCartridge;

    protected override void Created() => SetObjectPoolInfo();

    public void SetObjectPoolInfo()
    {
        if (cartridgePrefab == null) return;
        // The pool lives on an object of its own, so Destroyed has to remove it.
        objPoolManagerCartridge = new SceneObject("Object Pool Manager").Add<ObjectPoolManager>();
        objPoolManagerCartridge.SetPooledObject(cartridgePrefab);
    }

    public void CreateCartridge(SceneObject? tr)
    {
        if (tr == null || objPoolManagerCartridge == null) return;
        var shell = objPoolManagerCartridge.GetPooledObject();
        if (shell == null) return;
        // Placed before it is shown, since Cartridge throws itself on activation, by default along
        // its own axes.
        shell.Place(tr.Position, tr.Rotation);
        shell.Active = true;
    }

    protected override void Destroyed()
    {
        if (objPoolManagerCartridge != null) objPoolManagerCartridge.Object.Destroy();
    }
}
