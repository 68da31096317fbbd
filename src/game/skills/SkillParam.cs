using System.Numerics;

namespace Game;

// What a skill is started with: its targets, numbers and places. Travels whole in the skill messages.
public sealed class SkillParam
{
    public const int VectorVarCount = 5, QuaternionVarCount = 5;

    public bool isNull;
    public int valueFlag;       // which arguments are there; nothing tests it, the peers expect it
    public GameActor? actorVar1, actorVar2, actorVar3;
    public int intVar1, intVar2, intVar3;
    public float floatVar1, floatVar2, floatVar3;
    public Vector3[] vectorVar = new Vector3[VectorVarCount];
    public Quaternion[] quatVar = new Quaternion[QuaternionVarCount];

    public void Clear()
    {
        actorVar1 = actorVar2 = actorVar3 = null;
        intVar1 = intVar2 = intVar3 = 0;
        floatVar1 = floatVar2 = floatVar3 = 0;
        isNull = true;
        Array.Clear(vectorVar);
        Array.Fill(quatVar, Quaternion.Identity);
    }

    public void CopyFrom(SkillParam other)
    {
        (actorVar1, actorVar2, actorVar3) = (other.actorVar1, other.actorVar2, other.actorVar3);
        (intVar1, intVar2, intVar3) = (other.intVar1, other.intVar2, other.intVar3);
        (floatVar1, floatVar2, floatVar3) = (other.floatVar1, other.floatVar2, other.floatVar3);
        other.vectorVar.CopyTo(vectorVar, 0);
        other.quatVar.CopyTo(quatVar, 0);
    }

    public void CalcFlag()
    {
        int flags = 0, bit = 1;
        Add(actorVar1 != null); Add(actorVar2 != null); Add(actorVar3 != null);
        Add(intVar1 != 0); Add(intVar2 != 0); Add(intVar3 != 0);
        Add(floatVar1 != 0); Add(floatVar2 != 0); Add(floatVar3 != 0);
        foreach (var vector in vectorVar) Add(!Vectors.Same(vector, default));
        foreach (var rotation in quatVar) Add(rotation.W < .999999f);
        valueFlag = flags;

        void Add(bool there)
        {
            if (there) flags |= bit;
            bit <<= 1;
        }
    }

    // Keeps the last points of the path; fewer than there is room for leave the other vectors as they were.
    public bool EncodePath(IReadOnlyList<Vector3>? path)
    {
        if (path is not { Count: > 0 }) return false;
        int count = Math.Min(VectorVarCount, path.Count);
        for (int i = 0; i < count; i++) vectorVar[i] = path[path.Count - count + i];
        return true;
    }
}
