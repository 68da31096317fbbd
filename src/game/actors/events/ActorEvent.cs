using System.Numerics;

namespace Game;

// An event with its arguments; what they mean is between the one who sends it and those who hear it.
[Stored]
public sealed class ActorEvent(EActorEvent eventid)
{
    public int valueFlag;                       // which arguments are there: see CalcFlag
    public EActorEvent eEventID = eventid;
    [RunTime] public GameActor? senderActor, instigator;
    public GameActor? actorVar1, actorVar2;
    public int intVar1, intVar2;
    public float floatVar1, floatVar2;
    public Vector3 vectorVar1, vectorVar2;
    public Quaternion quatVar1 = Quaternion.Identity, quatVar2 = Quaternion.Identity;
    public EInputMessageType eInputType = EInputMessageType.None;

    public ActorEvent() : this(EActorEvent.None) { }

    // For a new use. The input stays.
    public void Clear()
    {
        valueFlag = 0;
        eEventID = EActorEvent.None;
        senderActor = instigator = actorVar1 = actorVar2 = null;
        intVar1 = intVar2 = 0;
        floatVar1 = floatVar2 = 0;
        vectorVar1 = vectorVar2 = default;
        quatVar1 = quatVar2 = Quaternion.Identity;
    }

    public void CalcFlag()
    {
        valueFlag = 0;
        int bit = 1;
        Mark(eEventID != EActorEvent.None);
        Mark(senderActor != null);
        Mark(instigator != null);
        Mark(actorVar1 != null);
        Mark(actorVar2 != null);
        Mark(intVar1 != 0);
        Mark(intVar2 != 0);
        Mark(floatVar1 != 0);
        Mark(floatVar2 != 0);
        Mark(vectorVar1 != default);
        Mark(vectorVar2 != default);
        Mark(!quatVar1.IsIdentity);
        Mark(!quatVar2.IsIdentity);

        void Mark(bool there)
        {
            if (there) valueFlag |= bit;
            bit <<= 1;
        }
    }
}
