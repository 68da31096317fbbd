namespace Game;

public enum EReferenceMoveStateType { Ambush = 0, OneMove = 1, MultyMove = 2, StepMove = 3, GuardMove = 4 }

// Drives a character of the computer's: finds it a target and lets it use its skills.
// It thinks only on the client that is master of the character; elsewhere it replays what that one relays.
public partial class AIController : NetController
{
    [Stored] public bool diableHealing;                 // team heals pass this character over
    public GameTrigger? connectTrigger;                 // ends with the character
    public GameCharacter? summonCalledCharacter;
    public bool bCarried;
    public SceneObject? carryTr;

    // For code that runs only while a character is possessed.
    protected GameCharacter Body => controlledCharacter!;

    [Handler]
    public void SpawnCompleted() { }

    public void UnableCollider() { }

    protected override void Destroyed()
    {
        base.Destroyed();
        controlledCharacter = null;
    }

    public void AIPause(bool flag) { }

    public void AIPauseDurationTime(float durationTime, bool targetLost) { }

    public void AIWait(float time) { }

    // A carrier dies with the last of those it carries.
    [Handler]
    public void CarryCheck() { }

    [Handler]
    public void ShakeCameraByEvent(float force, float shakeTime)
    {
        if (GameCamera.Current != null) GameCamera.Current.StartShakeCamera(force, shakeTime);
    }
}
