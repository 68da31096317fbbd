using System.Numerics;

namespace Game;

// One command with its arguments, made anew every frame.
[Stored]
public sealed class InputValue
{
    public EInputCommand eCommand;
    public EInputType eInputType;
    [RunTime] public bool bOn;                  // given in this frame
    public string strFsmCommand = "";           // what the character's actions call it
    public EButtonState eButtonConditionOn = EButtonState.Press;
    [RunTime] public EButtonState eButtonState;
    [RunTime] public bool bButton, bButtonPrev;
    [RunTime] public float fValue;
    [RunTime] public int iValue;
    [RunTime] public Vector2 vAxis;
    [RunTime] public SceneObject? objTarget;

    public void Clear()
    {
        bButtonPrev = bButton;
        bOn = bButton = false;
        fValue = iValue = 0;
        vAxis = default;
        objTarget = null;
    }
}
