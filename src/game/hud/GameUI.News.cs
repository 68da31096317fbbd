using System.Numerics;

namespace Game;

// What I have just achieved or picked up.
public sealed partial class GameUI
{
    public const float KILLMARK_EFFECT_LIFETIME = 1.5f;
    const float ItemTextTime = 2, ItemTextSpeed = 100;
    const float MakesRoom = 26, BelowNotice = 52, AboveRefusal = 46;       // the kill mark goes so far down for the operator, or for a fuse
    static readonly Vector3 besideTheFallen = new(-430, -130, 0);       // the middle shows who has killed me
    const int AssistText = 28441, TeamComboText = 28506;        // the higher marks follow the first in their order

    // While a mark is shown, only a higher one takes its place.
    public enum EKillMarkPriority
    {
        None = 0,
        Assist = 10,
        NormalKill = 20,
        HeadShot = 30,
        Explosion = 40,
        Skillshot = 50,
        Revenge = 60,
        Combo2 = 70,
        Combo3 = 80,
        Combo4 = 90,
        Combo5 = 100,
    }

    [Stored] public SceneObject objKillMark, objKillGlow, objCombo, objMsgBoard;
    [Stored] public Label uiKillMarkName, GameItemBoxEffectText;

    Sprite killMark_Sprite1, killMark_Sprite2;
    TweenHelper killMark_TwinHelper;
    EKillMarkPriority prevKillMarkPriority;
    Vector3 killMarkPlace;
    float killMarkTime, GameItemBoxEffectTextAccumTime;
    bool isUpdateGameItemBoxEffectText;

    void InitKillMark()
    {
        (killMark_Sprite1, killMark_TwinHelper) = (objKillMark.Get<Sprite>()!, objKillMark.Get<TweenHelper>()!);
        killMark_Sprite2 = objKillMark.Find("Sprite")!.Get<Sprite>()!;
        killMarkPlace = objKillMark.LocalPosition;
    }

    public void KillMarkActivate(EDamageType damageType, EHitBox hitboxType, int comboCount, bool bRevenge, bool bSkillshot, bool bAssist)
    {
        var priority = comboCount switch
        {
            _ when bAssist => EKillMarkPriority.Assist,
            >= 5 => EKillMarkPriority.Combo5,
            4 => EKillMarkPriority.Combo4,
            3 => EKillMarkPriority.Combo3,
            2 => EKillMarkPriority.Combo2,
            _ when bRevenge => EKillMarkPriority.Revenge,
            _ when bSkillshot => EKillMarkPriority.Skillshot,
            _ when damageType == EDamageType.ObjectExplosion => EKillMarkPriority.Explosion,
            _ when hitboxType == EHitBox.Head => EKillMarkPriority.HeadShot,
            _ => EKillMarkPriority.NormalKill,
        };
        if (objKillMark.Active && prevKillMarkPriority >= priority) return;
        prevKillMarkPriority = priority;
        killMark_Sprite1.SpriteName = killMark_Sprite2.SpriteName = "Mark_" + (int)priority;
        bool teams = priority >= EKillMarkPriority.Combo2 && Combo.IsTeams;
        uiKillMarkName.Text = Text(teams ? TeamComboText : AssistText + (priority - EKillMarkPriority.Assist) / 10);
        // The worse he is, the less praise. What he sees stays as it is, whatever hits or heals him meanwhile.
        uiKillMarkName.Object.Active = objKillGlow.Active = !Plight.IsBadlyHurt;
        killMark_Sprite1.Enabled = killMark_Sprite2.Enabled = !Plight.MustHide;
        killMark_TwinHelper.Reset();
        objKillMark.Active = true;
        PlaceKillMark();
    }

    void PlaceKillMark()
    {
        bool isTaken = HasFuse || TutorialUI.instance != null && TutorialUI.instance.objOperator.Active;
        float high = killMarkPlace.Y - (isTaken ? MakesRoom : 0);
        if (!LooksThroughScope && HasNotice) high = MathF.Min(high, GetUIWnd(eUIWndType.SimpleNotice)!.Object.LocalPosition.Y - BelowNotice);
        if (controller.IsRefusing) high = killMarkPlace.Y + AboveRefusal;      // the notice is silent, and leaves its place
        objKillMark.LocalPosition = KillerMark.IsShown ? besideTheFallen : killMarkPlace with { Y = high };
    }

    void UpdateKillMark()
    {
        if (!objKillMark.Active) return;
        PlaceKillMark();
        if ((killMarkTime += Clock.Delta) <= KILLMARK_EFFECT_LIFETIME) return;
        (killMarkTime, prevKillMarkPriority, objKillMark.Active) = (0, EKillMarkPriority.None, false);
    }

    ComboUI Combo => objCombo.Get<ComboUI>()!;

    // Showing it counts a kill.
    public void ShowComboUI(bool bShow, bool mine = true)
    {
        objCombo.Active = bShow;
        if (!bShow) return;
        objCombo.RestartTweens();
        Combo.Activate();
        Combo.NameAfter(mine);
    }

    public void SetMsgBoard(bool active, int cnt) => objMsgBoard.Get<MsgBoard>()!.SetMsgBoard(active, cnt);

    public void SetShowGameItemBoxEffectText(string text)
    {
        isUpdateGameItemBoxEffectText = GameItemBoxEffectText.Object.Active = true;
        GameItemBoxEffectText.Text = text;
        GameItemBoxEffectText.Object.LocalPosition = default;
    }

    void UpdateItemBoxText()
    {
        if (!isUpdateGameItemBoxEffectText) return;
        GameItemBoxEffectTextAccumTime += Clock.Delta;
        GameItemBoxEffectText.Object.LocalPosition = new(0, GameItemBoxEffectTextAccumTime * ItemTextSpeed, 0);
        if (GameItemBoxEffectTextAccumTime < ItemTextTime) return;
        isUpdateGameItemBoxEffectText = GameItemBoxEffectText.Object.Active = false;
        GameItemBoxEffectTextAccumTime = 0;
    }
}
