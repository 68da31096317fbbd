namespace Game;

// What the monsters and the level scripts will bring.
public partial class WeakMarkControl : Component
{
    [Stored] public float startDelayTime;

    public void InitialWeakMarkControl(ETraceUIType type, HitBox[] hitBoxList, GameCharacter gChar) { }
    public void InitialValue() { }
    public void ChangeTransformWeakMark(HitBox[] hitBoxList, bool bHide) { }
    public void DisableMark() { }
}
