using System.Numerics;

namespace Game;

// A part of the display that makes room while a scope is up: the glass is left to the man in it.
[Order(Order.Default, Order.Markers)]
public sealed class BesideLens : Component
{
    [Stored] Vector3 at;
    [Stored] float scale = 1;

    Vector3 usual;
    bool isAside;

    protected override void LateTick()
    {
        bool isScopeUp = GameUI.instance is GameUI hud && hud.LooksThroughScope;
        if (isScopeUp == isAside) return;
        if (isScopeUp) usual = Object.LocalPosition;
        Object.LocalPosition = isScopeUp ? at : usual;
        Object.LocalScale = new(isScopeUp ? scale : 1);
        isAside = isScopeUp;
    }
}
