namespace Game;

// Opens and closes something by its tween, and turns the arrow that shows which way it goes.
public sealed class TweenControl : Component
{
    [Stored] public SceneObject? objTweenGroup;
    [Stored] public Sprite? uiFlipImage;

    public bool bTweenOn;

    [Handler]
    public void TweenObject()
    {
        if (objTweenGroup == null) return;
        objTweenGroup.Active = true;
        var tween = objTweenGroup.Get<Tween>();
        if (tween != null) tween.Play(!bTweenOn);
        bTweenOn = !bTweenOn;
        FlipImage();
    }

    public void FlipImage()
    {
        if (uiFlipImage != null) uiFlipImage.Flip = bTweenOn ? Flip.None : Flip.Horizontal;
    }
}
