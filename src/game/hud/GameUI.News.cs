using System.Numerics;

namespace Game;

// What I have just achieved or picked up.
public sealed partial class GameUI
{
    public const float KILLMARK_EFFECT_LIFETIME = 1.5f;
    const float ItemTextTime = 2, ItemTextSpeed = 100;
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

    [Stored] public SceneObject objKillMark, objCombo, objMsgBoard;
    [Stored] public Label uiKillMarkName, GameItemBoxEffectText;
    [Stored] public Sprite uiKillMarkPlate;

    Sprite killMark_Sprite1, killMark_Sprite2;
    TweenHelper killMark_TwinHelper;
    EKillMarkPriority prevKillMarkPriority;
    Vector2 killMarkSign;
    float killMarkLetters, killMarkNameAt, killMarkTime, GameItemBoxEffectTextAccumTime;
    bool isUpdateGameItemBoxEffectText;

    void InitKillMark()
    {
        (killMark_Sprite1, killMark_TwinHelper) = (objKillMark.Get<Sprite>()!, objKillMark.Get<TweenHelper>()!);
        killMark_Sprite2 = objKillMark.Find("Sprite")!.Get<Sprite>()!;
        (killMarkSign, killMarkLetters, killMarkNameAt) = (killMark_Sprite1.Size, uiKillMarkName.FontSize, uiKillMarkName.Object.LocalPosition.Y);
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
        if (priority == EKillMarkPriority.Revenge && PaidBack is { } name) uiKillMarkName.Text += ": " + name;
        SizeKillMark(WorthOf(priority));
        if (priority >= EKillMarkPriority.Combo2) Util.PlaySound(Cue.Combos[(priority - EKillMarkPriority.Combo2) / 10], UISound.Trigger.Custom);
        else if (priority == EKillMarkPriority.Revenge) Util.PlaySound(Cue.Revenge, UISound.Trigger.Custom);
        // The worse he is, the less praise. What he sees stays as it is, whatever hits or heals him meanwhile.
        uiKillMarkName.Object.Active = uiKillMarkPlate.Object.Active = !Plight.IsBadlyHurt;
        killMark_Sprite1.Enabled = killMark_Sprite2.Enabled = !Plight.MustHide;
        killMark_TwinHelper.Reset();
        objKillMark.LocalPosition = BesideAim();
        objKillMark.Active = shownBoard == null;
    }

    // What happens at nearly every kill is small and soon gone.
    static float WorthOf(EKillMarkPriority priority) => priority switch
    {
        <= EKillMarkPriority.HeadShot => .7f,
        <= EKillMarkPriority.Skillshot => .85f,
        <= EKillMarkPriority.Combo2 => 1,
        EKillMarkPriority.Combo3 => 1.15f,
        EKillMarkPriority.Combo4 => 1.3f,
        _ => 1.5f,
    };

    // For more than one kill, or for revenge: other praise waits.
    public bool IsPraised => objKillMark.Active && WorthOf(prevKillMarkPriority) >= 1 && uiKillMarkName.Object.Active;

    // Its parts are painted for their size: enlarged as a whole they would be blurred.
    void SizeKillMark(float worth)
    {
        killMark_Sprite1.Size = killMark_Sprite2.Size = killMarkSign * worth;
        uiKillMarkName.FontSize = MathF.Round(killMarkLetters * worth);
        uiKillMarkName.Object.LocalPosition = uiKillMarkName.Object.LocalPosition with { Y = killMarkNameAt * worth };
        var words = uiKillMarkName.TextSize;
        uiKillMarkPlate.Size = words + new Vector2(44, 8);
        uiKillMarkPlate.Object.LocalPosition = uiKillMarkName.Object.LocalPosition - Vector3.UnitY * words.Y / 2;
    }

    // Under the cross-hair, at the side where my soldier does not stand: the eye is there already.
    Vector3 BesideAim()
    {
        const float Apart = 70, Least = 190, Under = -112;
        bool isAtLeft = MySoldier is CharacterHuman me && me.currentCamera != null && Camera.Main is var view && view != null && InView.OnHud(view, me.HeadPosition).X > 0;
        float aside = MathF.Max(Least, Apart + uiKillMarkPlate.Width / 2);
        return new(isAtLeft ? -aside : aside, Under, 0);
    }

    static string? PaidBack => GameRegistry.Current!.BattleRoom.Players.Find(player => player.GameCharacter == CharacterHuman.LastVictim)?.ShownName;

    void UpdateKillMark()
    {
        if (!objKillMark.Active) return;
        const float Leaves = .1f, SmallLifetime = .9f;
        float seen = WorthOf(prevKillMarkPriority) < 1 ? SmallLifetime : KILLMARK_EFFECT_LIFETIME;
        if (seen - killMarkTime < Leaves) objKillMark.LocalScale = new(MathF.Max(seen - killMarkTime, 0) / Leaves);     // a word that pales in its place is a smear
        if ((killMarkTime += Clock.Delta) <= seen) return;      // unseen it would cut the next mark short
        EndKillMark();
    }

    void EndKillMark() => (killMarkTime, prevKillMarkPriority, objKillMark.Active) = (0, EKillMarkPriority.None, false);

    ComboUI Combo => objCombo.Get<ComboUI>()!;

    // Showing it counts a kill.
    public void ShowComboUI(bool bShow, bool mine = true)
    {
        if (!bShow)
        {
            Combo.Deactive();       // hidden its time would stand still, and the next round's first kill go on with it
            return;
        }
        objCombo.Active = true;
        objCombo.RestartTweens();
        Combo.Activate();
        Combo.NameAfter(mine);
    }

    public void SetShowGameItemBoxEffectText(string text)
    {
        isUpdateGameItemBoxEffectText = GameItemBoxEffectText.Object.Active = true;
        GameItemBoxEffectText.Text = text;
        GameItemBoxEffectText.Object.LocalPosition = default;
        GameItemBoxEffectTextAccumTime = 0;
    }

    // Health is seen at its bar. What makes him stronger for a while he would not notice.
    public void TellFoundStrength(string text) => uiNews.Call(text, ItemTextTime, Theme.Signal);

    void HideItemBoxText() => isUpdateGameItemBoxEffectText = GameItemBoxEffectText.Object.Active = false;

    void UpdateItemBoxText()
    {
        if (!isUpdateGameItemBoxEffectText) return;
        GameItemBoxEffectTextAccumTime += Clock.Delta;
        GameItemBoxEffectText.Object.LocalPosition = new(0, GameItemBoxEffectTextAccumTime * ItemTextSpeed, 0);
        if (GameItemBoxEffectTextAccumTime >= ItemTextTime) HideItemBoxText();
    }
}
