using System.Numerics;

namespace Game;

// "Go!" over the way that a level's script opens, or at the side where one has to turn to it.
public sealed partial class GameUI
{
    [Stored] public SceneObject objGoMark;

    Vector3 goTo;

    public void SetGoMark(bool set) => SetGoMark(set, default);

    public void SetGoMark(bool set, Vector3 to)
    {
        goTo = to;
        if (set) Util.PlaySound(Cue.Go, UISound.Trigger.Custom);
        objGoMark.Active = set;
        PlaceGoMark();
    }

    void PlaceGoMark()
    {
        const float Edge = 620, AtSide = 20, Aside = 400, Lowest = 96, Highest = 130, Over = 70;      // clear of the cross-hair, the operator and the combo
        if (!objGoMark.Active || Camera.Main is not Camera view) return;
        var place = OnHud(view, goTo);
        bool isSeen = view.WorldToScreen(goTo).Z > 0 && MathF.Abs(place.X) < Aside;
        float side = Vector3.Dot(goTo - view.Object.Position, view.Object.Right) < 0 ? -1 : 1;
        objGoMark.LocalPosition = isSeen ? new(place.X, Math.Clamp(place.Y + Over, Lowest, Highest), 0)
            : new(side * (Edge - objGoMark.Get<Label>()!.TextSize.X / 2), AtSide, 0);
        objGoMark.Find("Arrow")!.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, isSeen ? -MathF.PI / 2 : side < 0 ? MathF.PI : 0);
    }
}
