/*
 * Passes what the script wants shown to the Operator and Arrow components, which Created fetches
 * once from their stored objects; the other calls rely on that. DialogControl fills the box line
 * by line with SetOperatorUI, polls GetExitButtonState for lines that end by button, and closes
 * with ExitDialogOperator.
 */
namespace Game;

// The part of the HUD through which a level's script speaks: the operator's box, and arrows that point at controls.
public sealed class TutorialUI : Component
{
    public static TutorialUI? instance => Only<TutorialUI>.Live;

    /// <summary>
    /// TutorialExit switches `objSkip` on when the game starts.
    /// </summary>
    [Stored] public SceneObject objOperator, objArrow, objAimArrow, objSkip;

    Operator operatorComp;
    Arrow arrow;

    // The player needs his pointer.
    public bool WaitsForButton => objOperator.Active && operatorComp.objNextBtn != null && operatorComp.objNextBtn.Active;

    protected override void Created()
    {
        Only<TutorialUI>.Offer(this);
        (operatorComp, arrow) = (objOperator.Get<Operator>()!, objArrow.Get<Arrow>()!);
    }

    public void SetOperatorUI(bool set, string text, string name, bool bExitButton)
    {
        objOperator.Active = set;
        operatorComp.SetOperatorText(name, text, bExitButton);
        operatorComp.objNextBtn.Show(bExitButton);      // also after a line that had it
    }

    public void SetOperatorCharacter(EOperatorChar operChar, EOperatorLook lookDir, float xpos)
    {
        operatorComp.SetOperator(operChar);
        operatorComp.SetOperatorPos(lookDir, xpos);
    }

    public void ShowOperatorCharacter(bool flag) => operatorComp.ShowOperatorCharacter(flag);

    public void ExitDialogOperator()
    {
        // The operator is told to finish while its object is still active; only then is the box
        // hidden.
        operatorComp.ExitOperator();
        objOperator.Active = false;
    }

    public bool GetExitButtonState() => operatorComp.bExitButtoneDown;

    /// <summary>
    /// DialogControl shows these for lines dismissed by touch, and again before it closes the box,
    /// whatever the last line had hidden.
    /// </summary>
    public void SetConfirmBtnActive(bool bFlag)
    {
        operatorComp.objConfirmBtn.Show(bFlag);
        operatorComp.objConfirmTxt.Show(bFlag);
    }

    /// <summary>
    /// The caption is set even when hiding. Which arrow points is chosen apart from this, by
    /// SetArrowControl.
    /// </summary>
    public void SetArrowUI(bool set, string text)
    {
        objArrow.Active = set;
        arrow.SetOperatorText(text);
    }

    public void SetArrowControl(bool set, string? side) => arrow.SetArrow(set, side);
}
