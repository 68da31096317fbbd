using System.Numerics;
using static Game.InView;

namespace Game;

// How one shoots, told beside the first enemies and in the first scopes until he has done it.
public sealed partial class GameUI
{
    // Known to who has fired; the others to who has hit with a gun that fires when it is let go, and with a scope that stays at the eye.
    public const string ShootHelp = "ShootHelp", LetGoShot = "LetGoShot", ScopedShot = "ScopedShot";

    [Stored] public SceneObject objShootHelp;
    [Stored] public Label uiShootWords;

    static string LessonOf(Weapon gun) => gun.eShotMode switch
    {
        EShotMode.SingleShot => LetGoShot,
        EShotMode.Burst => ScopedShot,
        _ => ShootHelp,
    };

    void TeachToShoot()
    {
        var me = MySoldier as CharacterHuman;
        var gun = me != null ? me.currentWeapon : null;
        if (objShootHelp.Active && gun != null && me!.eActionState == EActionState.Fire && LessonOf(gun) == ShootHelp) Learn(ShootHelp);
        objShootHelp.Active = gun != null && !KnowsTheGame && !Device.Current.Handheld && !Knows(LessonOf(gun))
            && (LooksThroughScope ? MayFireThroughScope(me!) : InPlainView != null && Advice == Advice.Shoot && ShowsMiddle(me!, InPlainView));
        if (!objShootHelp.Active) return;
        if (HasNotice && NumberOfNotice == goalLine) UIWnd_ShowSimpleNotice(false, "");      // he has the whole match to read it
        uiShootWords.Text = Text(LooksThroughScope ? FromScope(me!) : gun!.eShotMode switch
        {
            EShotMode.SingleShot => LetGoText,
            EShotMode.Burst => TwoClicksText,
            _ => ClickText,
        });
        PlaceShootHelp(me!);
    }

    const int ClickText = 28769, LetGoText = 28876, TwoClicksText = 29066, LetGoNowText = 29067, ClickAgainText = 29068;

    static bool AimsFirst(CharacterHuman me) => me.GameInput != null && me.GameInput.AimsFirst;

    // What his hand has still to do.
    static int FromScope(CharacterHuman me) => StaysAtTheEye(me) ? ClickAgainText : AimsFirst(me) ? ClickText : LetGoNowText;

    // On the range always. One that stays up waits there for whoever has ducked.
    bool MayFireThroughScope(CharacterHuman me) => HasRounds(me)
        && (Advice == Advice.Shoot || Advice == Advice.Watch && StaysAtTheEye(me) || Util.IsTrainingModePlay());

    // At the side of the cross-hair where my soldier does not stand; in a scope below whom he aims at.
    void PlaceShootHelp(CharacterHuman me)
    {
        const float Aside = 150, Below = -250, Middle = 40;     // below the fight
        float side = OnHud(Camera.Main!, me.HeadPosition).X;
        if (LooksThroughScope) objShootHelp.LocalPosition = new(0, Below, 0);
        else if (MathF.Abs(side) > Middle || MathF.Abs(objShootHelp.LocalPosition.X) != Aside) objShootHelp.LocalPosition = new(side < 0 ? Aside : -Aside, Below, 0);
    }

    static bool FiresWhenLetGo(GameCharacter? one) => one is CharacterHuman me && me.currentWeapon is var gun && gun != null && gun.eShotMode == EShotMode.SingleShot;
}
