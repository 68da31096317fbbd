using System.Numerics;

namespace Game;

// What a change of a character's moving state is about.
public sealed class NetStateParam
{
    public GameActor? actorVar1;
    public int intVar1;                 // stays on this machine
    public Vector3 vecVar1;
    public Quaternion rotVar1;
    public float floatVar1;

    public void Clear()
    {
        actorVar1 = null;
        intVar1 = 0;
        vecVar1 = default;
        rotVar1 = Quaternion.Identity;
        floatVar1 = 0;
    }

    public NetStateParam Clone() => (NetStateParam)MemberwiseClone();
}
