using System.Numerics;

namespace Game;

// Shows an impact where a test level says.
public sealed class RecoilImpactTest : Component
{
    [Stored] SceneObject? impactPrefab;
    [Stored] float destroyTime = 5;

    // A place and a direction.
    [Handler]
    public void OnAttackedRecoil(Vector3[] info)
    {
        if (impactPrefab == null) return;
        var impact = Scene.Create(impactPrefab, info[0], Rotations.Look(-info[1], Vector3.UnitY));
        After(destroyTime, () => impact.Destroy());
    }
}
