/*
 * Runs a pick-up box from its appearance to its end. ActorTick counts its lifetime and updates the
 * glow and the map sign, while a touch goes through TriggerEntered to Claim, which draws a skill
 * with GenerateReact. In single play or development Claim opens the box directly; otherwise it
 * sends a request, and the box waits for a call to OpenGameItemBox. That method gives the skill
 * and destroys the box, and _isLife keeps it from being opened twice.
 */
namespace Game;

// A box that gives one of five helps to whoever touches it. Among several players the game server says who was first.
public sealed class GameItemBox : GameActor
{
    // In per cent. The defence takes whatever the others leave.
    [Stored]
    public struct ReactChance
    {
        public float HealingChance, SkillGageUpChance, MoveSpeedUpChance, DamageUpChance, DefenceUpChance;

        public void SetChance(float healing, float skillGageUp, float moveSpeedUp, float damageUp, float defenceUp) =>
            (HealingChance, SkillGageUpChance, MoveSpeedUpChance, DamageUpChance, DefenceUpChance) =
            (healing, skillGageUp, moveSpeedUp, damageUp, defenceUp);
    }

    // All that lie there now: the display asks for them several times a second.
    public static readonly List<GameItemBox> Lying = [];
    /// <summary>
    /// Must stand below Lying: static fields are set in the order of the text, and the delegate
    /// binds to the list that exists at that moment.
    /// </summary>
    static readonly bool reset = Statics.OnReset(Lying.Clear);

    [Stored] public float LifeTime;     // seconds
    [Stored] public int HealingSkillFactoryIndex, SkillGageUpFactoryIndex, MoveSpeedUpFactoryIndex;
    [Stored] public int DamageUpFactoryIndex, DefenceUpFactoryIndex;
    [Stored] public ReactChance reactChance;

    public int ReactIndex;              // the skill that was drawn last
    float _lifeAccumTime;
    bool _isLife = true;

    public float TimeLeft => LifeTime - _lifeAccumTime;

    public int[] Helps =>
        [HealingSkillFactoryIndex, SkillGageUpFactoryIndex, MoveSpeedUpFactoryIndex, DamageUpFactoryIndex, DefenceUpFactoryIndex];

    // Rather than anything else.
    public bool Heals => reactChance.HealingChance >= MathF.Max(MathF.Max(reactChance.SkillGageUpChance, reactChance.MoveSpeedUpChance),
        MathF.Max(reactChance.DamageUpChance, reactChance.DefenceUpChance));

    /// <summary>
    /// A box whose healing chance only ties with the highest of the others counts as an aid, too.
    /// </summary>
    public static bool IsAidThere => Lying.Exists(static box => box.Heals);

    static bool OpensAtOnce => Util.IsSinglePlay() || Util.IsGameEngineDev();
    // Then it does not call him from afar.
    static bool IsMineWhole => Util.IsMultiPlay() && Registry.MyCharacter is GameCharacter { Status: { } status } me && me.fHealth_s >= status.MaxHealth;

    static bool IsCheatPressed => Input.Down(Key.T) && Input.TextFocus == null && Util.IsMobileConfig("ENABLE_CHEAT");

    protected override void Activated() => Lying.Add(this);

    protected override void Deactivated() => Lying.Remove(this);

    public override void ActorTick(float timeDelta, float timeCurrent)
    {
        if (!_isLife) return;
        // Only a healing box can lose its glow, and only among several players while the local one
        // has full health.
        if (Object.Find("Glow") is SceneObject glow) glow.Active = !Heals || !IsMineWhole;
        if (Object.Find("OnMap") is SceneObject sign) ShowOnMap(sign);
        // The time is added before the test, so a box whose LifeTime is still 0 goes at its first
        // tick.
        if ((_lifeAccumTime += timeDelta) >= LifeTime) Destroy();
        else if (IsCheatPressed && Registry.MyCharacter != null) Claim(Registry.MyCharacter);
    }

    // Upright there for whoever needs it.
    void ShowOnMap(SceneObject sign)
    {
        sign.Active = Heals && !IsMineWhole;
        if (Camera.Main is Camera eye && eye != null) sign.Forward = eye.Object.Forward with { Y = 0 };
    }

    protected override void TriggerEntered(Collider other)
    {
        if (!_isLife || other.Object.Tag != "Player" || other.Object.Get<GameCharacter>() is not GameCharacter finder) return;
        // Somebody without a team, in the middle of a skill or without a player entry leaves the
        // box untouched for others.
        if (finder.teamInfo != null && !finder.skillManager.IsInSkillState && Util.GetPlayer(finder.uNetId) != null) Claim(finder);
    }

    void Claim(GameCharacter finder)
    {
        // The draw comes first because both ways below read ReactIndex.
        GenerateReact(finder.uNetId);
        if (OpensAtOnce) OpenGameItemBox(finder.uNetId, ReactIndex);
        else if (finder.IsDecidedHere) SendGetItemReq(finder.uNetId);
    }

    public void GenerateReact(uint uPlayerNetId)
    {
        // One roll is worn down by each chance in turn, and the first to bring it to 0 or below
        // wins. With chances 30, 20, 20, 15 and 15, a roll of 45 leaves 15 after healing and -5
        // after the skill gauge, so the skill gauge is drawn. DefenceUpChance is not read here.
        float rest = Chance.Game.Range(1, 100);
        ReactIndex = (rest -= reactChance.HealingChance) <= 0 ? HealingSkillFactoryIndex
            : (rest -= reactChance.SkillGageUpChance) <= 0 ? SkillGageUpFactoryIndex
            : (rest -= reactChance.MoveSpeedUpChance) <= 0 ? MoveSpeedUpFactoryIndex
            : rest <= reactChance.DamageUpChance ? DamageUpFactoryIndex
            : DefenceUpFactoryIndex;
    }

    public void SendGetItemReq(uint uPlayerNetId) =>
        NetUtil.OnSendPacket((ushort)WYUSER_GAMESERVER_PROTOCOL.WY_PLAY_GET_ITEM_REQ, uPlayerNetId, iActorID, ReactIndex);

    // The finder's client has named the skill: one that is not this box's is not given.
    public void OpenGameItemBox(uint uPlayerNetId, int getReactIndex)
    {
        // A second opening of the same box ends here, so the first finder keeps the help.
        if (!_isLife) return;
        var finder = Util.GetPlayer(uPlayerNetId)?.GameCharacter;
        if (finder != null && Array.IndexOf(Helps, getReactIndex) >= 0) Give(finder, getReactIndex);
        // The box goes even if the finder is unknown or the skill was refused.
        Destroy();
    }

    // Every client starts the skill by itself, so none tells the others.
    void Give(GameCharacter finder, int key)
    {
        var skill = finder.skillManager.GetSkillByFactoryIndex(key);
        if (skill == null) skill = Teach(finder, key);
        if (skill == null) return;
        // Worked out before the skill starts, because Told reads the health the finder has now.
        string told = Told(skill, finder);
        finder.skillManager.StartSkillbyMultiPlayNotice(key, true, null);
        if (!finder.IsMyPlayerActor()) return;
        if (GameUI.instance != null) GameUI.instance.SetShowGameItemBoxEffectText(told);
        PlaySoundQZ(SoundTag.Open);
    }

    // Of a first aid, what he really gets out of it.
    static string Told(ovSkillInfo skill, GameCharacter finder)
    {
        const int HealsText = 28867, WholeText = 28883;
        if (skill is not ovSkillHealing aid || finder.Status is not { } status) return skill.strDescription;
        // The gain is capped by what is missing: with a ratio of .3, a maximum of 1000 and 900
        // left, it is 100 and not 300. At full health it is 0, which selects the other text.
        float gained = MathF.Round(MathF.Min(aid.skillHealRatio * status.MaxHealth, status.MaxHealth - finder.fHealth_s));
        return gained > 0 ? Text(HealsText, gained) : Text(WholeText);
    }

    static ovSkillInfo? Teach(GameCharacter finder, int key)
    {
        finder.skillManager.AddSkill(key, false, -1);
        // Looked up again to get the instance just added; null means the skill could not be added,
        // and Give then stops.
        var skill = finder.skillManager.GetSkillByFactoryIndex(key);
        if (skill == null) return null;
        skill.bUseSkillAction = false;
        skill.InitSkill(finder);
        return skill;
    }

    public void Destroy()
    {
        // ActorTick, TriggerEntered and OpenGameItemBox all test this flag, so calls that still
        // arrive do nothing.
        _isLife = false;
        Object.Destroy();
    }
}
