using System.Numerics;

namespace Game;

// Hands the player's commands to his character.
public sealed class PlayerController : NetController
{
    public bool bLockInput;

    GameInput? Commands => controlledCharacter == null ? null : controlledCharacter.GameInput;

    public override void OnUpdate(float timeDelta)
    {
        base.OnUpdate(timeDelta);
        UpdateInput();
    }

    // In the order of the commands: a move comes before a shot of the same frame.
    public void UpdateInput()
    {
        var (character, commands) = (controlledCharacter, Commands);
        if (character == null || commands == null || bLockInput) return;
        for (int i = 0; i < commands.Inputs.Length; i++)
            if (commands.Inputs[i] is { bOn: true } slot) character.OnInput((EInputCommand)i, slot);
    }

    public bool CheckSkillUse() => Commands is var commands && commands != null && commands.GetButton(EInputCommand.SkillUse);

    public override void UnPossess()
    {
        if (controlledCharacter != null) controlledCharacter.GameInput = null;
        base.UnPossess();
    }

    public override void MoveTo(Vector3 targetPosition)
    {
        if (controlledCharacter != null) controlledCharacter.MoveToLocation(targetPosition);
    }

    // What stops the computer's players stops him too.
    public override void OnActorEvent(ActorEvent acEvent)
    {
        if (acEvent.eEventID is EActorEvent.AI_Pause or EActorEvent.AI_Resume) bLockInput = acEvent.eEventID == EActorEvent.AI_Pause;
    }
}
