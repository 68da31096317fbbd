using System.Numerics;
using static Game.InView;

namespace Game;

// How one shoots, told beside the first enemies until he has done it.
public sealed partial class GameUI
{
    public const string ShootHelp = "ShootHelp", LetGoShot = "LetGoShot";       // known to who has done it; with a gun that fires when it is let go, to who has hit

    [Stored] public SceneObject objShootHelp;
    [Stored] public Label uiShootWords;

    // At the side of the cross-hair where my soldier does not stand.
    void TeachToShoot()
    {
        const float Aside = 150, Below = -250, Middle = 40;     // below the fight
        const int ClickText = 28769, LetGoText = 28876;
        bool byLettingGo = FiresWhenLetGo(MySoldier);
        if (objShootHelp.Active && !byLettingGo && MySoldier is CharacterHuman { eActionState: EActionState.Fire }) Learn(ShootHelp);
        objShootHelp.Active = InPlainView != null && Advice == Advice.Shoot && !KnowsTheGame && !Device.Current.Handheld
            && !(byLettingGo && LooksThroughScope)      // the line below the lens says the same
            && !Knows(byLettingGo ? LetGoShot : ShootHelp) && ShowsMiddle((CharacterHuman)MySoldier!, InPlainView);
        if (!objShootHelp.Active) return;
        if (HasNotice && NumberOfNotice == goalLine) UIWnd_ShowSimpleNotice(false, "");      // he has the whole match to read it
        uiShootWords.Text = Text(byLettingGo ? LetGoText : ClickText);
        if (LooksThroughScope)
        {
            objShootHelp.LocalPosition = WayMark.BelowLens with { Y = -338 };
            return;
        }
        float me = OnHud(Camera.Main!, MySoldier!.HeadPosition).X;
        if (MathF.Abs(me) > Middle || MathF.Abs(objShootHelp.LocalPosition.X) != Aside) objShootHelp.LocalPosition = new(me < 0 ? Aside : -Aside, Below, 0);
    }

    static bool FiresWhenLetGo(GameCharacter? one) => one is CharacterHuman me && me.currentWeapon is var gun && gun != null && gun.eShotMode == EShotMode.SingleShot;
}
