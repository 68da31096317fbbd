using System.Numerics;

namespace Game;

// The speaker of the tutorial: a portrait with a name and what it says.
public sealed class Operator : Component
{
    [Stored] public Label uiName, uiText;
    [Stored] public SceneObject[] operatorList = [];      // by EOperatorChar
    [Stored] public SceneObject objNextBtn, objConfirmBtn, objConfirmTxt;

    public SceneObject? objOperator;      // the portrait that speaks
    public bool bExitButtoneDown;         // the tutorial waits for it

    static readonly Vector3 caption = new(90, -262, 0);
    Vector3 usual;

    protected override void Created()
    {
        usual = Object.LocalPosition;
        ShowNext(false);
    }

    // Over a film it speaks at the foot of the picture, off the actors. It does not lie over a scope.
    protected override void Tick()
    {
        Object.LocalPosition = GameUI.ShowsMarks ? usual : caption;
        Object.Parent!.Get<Panel>()!.Alpha = GameUI.instance is var hud && hud != null && hud.LooksThroughScope ? 0 : 1;
    }

    public void SetOperator(EOperatorChar operChar)
    {
        objOperator = operatorList[(int)operChar];
        objOperator.Active = true;
    }

    public void ShowOperatorCharacter(bool flag)
    {
        if (objOperator != null) objOperator.Active = flag;
        if (!flag) foreach (var portrait in operatorList) portrait.Active = false;
    }

    public void SetOperatorText(string name, string text, bool btnActive)
    {
        uiName.Text = name;
        uiText.Text = text;
        if (btnActive) ShowNext(true);
        bExitButtoneDown = false;
    }

    // `xpos`: 0 for the left edge of the screen, 1 for the right one.
    public void SetOperatorPos(EOperatorLook side, float xpos)
    {
        if (xpos is not (>= 0 and <= 1))
        {
            Log.Warn("SetOperatorPos() xpos value is wrong!!!");
            return;
        }
        if (objOperator == null) return;
        var picture = objOperator.Get<Sprite>();
        if (picture != null) picture.Flip = side == EOperatorLook.Right ? Flip.Horizontal : Flip.None;
        var anchor = objOperator.Get<Anchor>();
        var root = GameUI.UiRoot != null ? GameUI.UiRoot : UIRoot.Of(Object);
        if (anchor != null && root != null) anchor.PixelOffset = new(root.manualWidth * (xpos - .5f), anchor.PixelOffset.Y);
    }

    public void ExitOperator()
    {
        if (objOperator == null) return;
        objOperator.Active = false;
        objOperator = null;
        ShowNext(false);
    }

    [Handler] public void NextBtnClick() => bExitButtoneDown = true;

    void ShowNext(bool on)
    {
        objNextBtn.Active = on;
    }
}
