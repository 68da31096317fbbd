using System.Numerics;

namespace Game;

// What I have just achieved or picked up.
public sealed partial class GameUI
{
    public const float KILLMARK_EFFECT_LIFETIME = 1.5f;
    const float ItemTextTime = 2, ItemTextSpeed = 100, ItemTextRise = 22;
    static readonly Color gained = Color.Hex(0xC4FFC8), lost = Color.Hex(0xFFB0A0);
    const string MarkName = "Mark_";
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
    float killMarkTime, GameItemBoxEffectTextAccumTime;
    bool isUpdateGameItemBoxEffectText;

    void InitKillMark()
    {
        (killMark_Sprite1, killMark_TwinHelper) = (objKillMark.Get<Sprite>()!, objKillMark.Get<TweenHelper>()!);
        killMark_Sprite2 = objKillMark.Find("Sprite")!.Get<Sprite>()!;
        foreach (int mark in Enum.GetValues<EKillMarkPriority>())
            if (Sprites.Find(MarkName + mark) is { } sign) Interface.PaintAhead(sign, killMark_Sprite1.Size);       // it is gone too soon to come late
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
        killMark_Sprite1.SpriteName = killMark_Sprite2.SpriteName = MarkName + (int)priority;
        bool teams = priority >= EKillMarkPriority.Combo2 && Combo.IsTeams;
        uiKillMarkName.Text = Text(teams ? TeamComboText : AssistText + (priority - EKillMarkPriority.Assist) / 10);
        FitKillMark();
        if (priority >= EKillMarkPriority.Combo2) Util.PlaySound(Cue.Combos[(priority - EKillMarkPriority.Combo2) / 10], UISound.Trigger.Custom);
        else if (priority == EKillMarkPriority.Revenge) Util.PlaySound(Cue.Revenge, UISound.Trigger.Custom);
        // Sign and word come and go together; while he must hide there is no praise. What he sees stays as it is, whatever hits or heals him meanwhile.
        uiKillMarkName.Object.Active = uiKillMarkPlate.Object.Active = killMark_Sprite1.Enabled = killMark_Sprite2.Enabled = Plight.Plan == Lead.Plans.Fight;
        killMark_TwinHelper.Reset();
        objKillMark.Active = shownBoard == null;
    }

    // It ends at the edge of the list of kills, however long its word is.
    void FitKillMark()
    {
        const float End = 122, BeforeSign = 25, Around = 68;      // the latter: sign and margins
        float width = uiKillMarkName.TextSize.X + Around;
        uiKillMarkPlate.Width = width;
        uiKillMarkPlate.Object.LocalPosition = new(width / 2 - BeforeSign, 0, 0);
        objKillMark.LocalPosition = new(End - width + BeforeSign, 0, 0);
    }

    // For more than one kill, or for revenge: other praise waits.
    public bool IsPraised => objKillMark.Active && prevKillMarkPriority >= EKillMarkPriority.Revenge && uiKillMarkName.Object.Active;

    public bool HasPraiseInWords => shownBoard != null || objKillMark.Active && uiKillMarkName.Object.Active;
    public bool HasPraise => HasPraiseInWords || Combo.IsSeen;

    void UpdateKillMark()
    {
        if (!objKillMark.Active) return;
        const float Leaves = .1f, SmallLifetime = .9f;      // what happens at nearly every kill is soon gone
        float seen = prevKillMarkPriority < EKillMarkPriority.Revenge ? SmallLifetime : KILLMARK_EFFECT_LIFETIME;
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

    public void SetShowGameItemBoxEffectText(string text) => TellAboveHealth(text, gained);

    // Beside the keys of his ways, if he still sees them.
    void TellAboveHealth(string text, Color colour)
    {
        const float BesideKeys = -482, Left = -606;
        var place = GameItemBoxEffectText.Object.Parent!;
        if (!Device.Current.Handheld) place.LocalPosition = place.LocalPosition with { X = TeachesKeys ? BesideKeys : Left };
        GameItemBoxEffectText.Color = colour;
        isUpdateGameItemBoxEffectText = GameItemBoxEffectText.Object.Active = true;
        GameItemBoxEffectText.Text = text;
        GameItemBoxEffectText.Object.LocalPosition = default;
        GameItemBoxEffectTextAccumTime = 0;
    }

    void HideItemBoxText() => isUpdateGameItemBoxEffectText = GameItemBoxEffectText.Object.Active = false;

    void UpdateItemBoxText()
    {
        if (!isUpdateGameItemBoxEffectText) return;
        GameItemBoxEffectTextAccumTime += Clock.Delta;
        GameItemBoxEffectText.Object.LocalPosition = new(0, MathF.Min(GameItemBoxEffectTextAccumTime * ItemTextSpeed, ItemTextRise), 0);
        if (GameItemBoxEffectTextAccumTime >= ItemTextTime) HideItemBoxText();
    }
}
