/*
 * Changes how the body and weapons look: skill looks, debuff and fire overlays, the team light,
 * and blinking. InitBackupMaterial has to record the body's own shader before any look or overlay,
 * since RestoreShaderSet and EndOverlay go back to it. SetShader puts on a look and
 * TimeSkillShader takes it off; SetDeBuff and SetFlameDeBuff work through BeginOverlay and
 * EndOverlay. Each side reads the other's bActive to pick the shader, so these flags must change
 * together with the material.
 */
namespace Game;

public enum eShaderState { Cloacking = 0, Immune = 1, Debuff = 2, BodyArmor = 3, Penetrate = 4, None = 5 }

// A skill's look and the overlay of a debuff share the body's one material: each remembers what to return to.
public partial class GameCharacter
{
    const float CloakSeenByFriends = .5f, CloakSeenByEnemies = .1f, CloakedWeapon = .16f, FlameFlow = -50, BlinkSeconds = .2f, DarkensIn = .25f;

    public struct s_SkillShaderInfo
    {
        public Shader? backUp;
        /// <summary>
        /// A duration and the seconds spent of it, not moments on the clock: TimeSkillShader counts
        /// currrentTime up from 0 until it reaches restoreShaderTime.
        /// </summary>
        public float restoreShaderTime, currrentTime;
        public eShaderState state;
        public bool bActive, bStop;
    }

    [Stored]
    public sealed class s_DebuffShaderInfo
    {
        [RunTime] public Shader? backUp;                // the body's own
        /// <summary>
        /// What the body wears under a skill without any overlay; EndOverlay goes back to it while
        /// the skill still runs.
        /// </summary>
        [RunTime] public Shader? backUpSkillShader;
        public Shader debuffShader = Shader.Debuff, debuffClockingShader = Shader.DebuffCloak;
        /// <summary>
        /// Debuff after InitBackupMaterial, Immune while Blink runs, None once it has ended.
        /// Whether an overlay lies on the body is told by bActive instead.
        /// </summary>
        [RunTime] public eShaderState state;
        public Texture? debuffTex, FlameTex;
        public float DebuffflowSpeed = 20, strength = 1, FlameValue = 1;
        [RunTime] public bool bActive;
    }

    [Stored] public Renderer?[] skinRenderer = [];      // the first one carries the looks; the object's own body when none is named
    public s_SkillShaderInfo sSkillSahderInfo;
    [Stored] public s_DebuffShaderInfo sDebuffSahderInfo = new();
    public Shader? _ImmuneShader;
    [Stored] Color mateLight, enemyLight;               // on the body; the opacity is its strength

    public Renderer? BodyRenderer => skinRenderer.Length > 0 ? skinRenderer[0] : null;
    Material? BodyMaterial => BodyRenderer is var body && body != null ? body.Material : null;

    /// <summary>
    /// Both are needed: RestoreShaderSet clears bActive only, so the state still names the last
    /// look after it has ended.
    /// </summary>
    public override bool IsCloacking() => sSkillSahderInfo is { bActive: true, state: eShaderState.Cloacking };
    public bool IsDeBuff() => sDebuffSahderInfo is { bActive: true, state: eShaderState.Debuff };

    bool showsSide;

    // Anybody may wear any skin, so a light on the body tells friend from foe.
    public void ShowSide()
    {
        showsSide = true;
        LightBody();
    }

    void LightBody()
    {
        if (!showsSide) return;
        // A fade still under way would write its own light over the one set below.
        Stop(nameof(GoDark));
        if (eMovingState != EMovingState.Dead) Light(SideLight);
        else if (Object.ActiveInTree && BodyRenderer is Art.Soldier) Run(GoDark());
        else Light(default);
    }

    Color SideLight => IsMyPlayerTeam() ? mateLight : enemyLight;

    // The dead are dark, from the moment on in which they begin to fall: nobody is to aim at them.
    Steps GoDark()
    {
        // Taken once, so that each frame scales the full light and not the one already dimmed: .1
        // s into the .25 the opacity is at 60 percent.
        var light = SideLight;
        for (float time = 0; time < DarkensIn; time += Clock.Delta)
        {
            Light(light with { A = light.A * (1 - time / DarkensIn) });
            yield return Wait.Frame;
        }
        Light(default);
    }

    void Light(Color light)
    {
        foreach (var part in skinRenderer)
            if (part != null && part.Material is var paint && paint != null)
            {
                paint.SetColor("_SideColor", light);
                paint.SetFloat("_Hostile", IsMyPlayerTeam() ? 0 : 1);
            }
    }

    public void InitialImmuneEffectShader() => _ImmuneShader = Shader.Veil;

    public void InitBackupMaterial()
    {
        if (BodyMaterial is var body && body != null)
            (sDebuffSahderInfo.backUp, sDebuffSahderInfo.state, sDebuffSahderInfo.bActive) = (body.Shader, eShaderState.Debuff, false);
    }

    // A skill's look, for a while; it takes the place of an earlier one.
    public void SetShader(Shader? newShader, float duration, eShaderState state)
    {
        var body = BodyMaterial;
        if (body == null) return;
        // A fresh value also sets currrentTime to 0 and bStop to false, so the new look gets its
        // whole duration whatever was left of the old one.
        sSkillSahderInfo = new() { backUp = body.Shader, restoreShaderTime = duration, state = state, bActive = true };
        if (state == eShaderState.BodyArmor && newShader == null && this is CharacterHuman human) human.SetOutlineBodyArmorShader(true);
        else body.Shader = newShader;
        // Read after the look is on and before the cloak may give way to its debuffed variant:
        // EndOverlay needs the plain look.
        sDebuffSahderInfo.backUpSkillShader = body.Shader;
        if (state == eShaderState.Cloacking)
        {
            if (sDebuffSahderInfo.bActive) body.Shader = sDebuffSahderInfo.debuffClockingShader;
            body.SetFloat("_TransVal", IsMyPlayerTeam() ? CloakSeenByFriends : CloakSeenByEnemies);
        }
        SetShaderAllWeapon(newShader);
        if (state == eShaderState.Cloacking) ForWeaponsInSight(IsMyPlayerTeam() ? CloakSeenByFriends : CloakedWeapon, static (weapon, seen) => weapon.SetOpacity(seen));
        // Two timers would both add to the one currrentTime, and the look would end in about half
        // its time.
        Stop(nameof(TimeSkillShader));
        RunIfShown(TimeSkillShader());
    }

    Steps TimeSkillShader()
    {
        while (sSkillSahderInfo is { bActive: true, bStop: false } && sSkillSahderInfo.currrentTime < sSkillSahderInfo.restoreShaderTime)
        {
            sSkillSahderInfo.currrentTime += Clock.Delta;
            yield return Wait.Frame;
        }
        if (sSkillSahderInfo.bActive) RestoreShaderSet();
    }

    public void RestoreShaderSet()
    {
        // A debuff that outlasts the skill keeps its overlay, now with the uncloaked shader.
        // Without one the body returns to its own.
        if (BodyMaterial is var body && body != null)
            body.Shader = sDebuffSahderInfo.bActive ? sDebuffSahderInfo.debuffShader : sDebuffSahderInfo.backUp;
        sSkillSahderInfo.bActive = false;
        ResetShaderAllWeapon();
    }

    public void SetShaderAllWeapon(Shader? newShader)
    {
        if (newShader != null) ForWeaponsInSight(newShader, static (weapon, shader) => weapon.SetShader(shader));
    }

    public void ResetShaderAllWeapon() => ForWeaponsInSight(0, static (weapon, _) => weapon.ResetShader());
    public void SetHideAllWeapon(bool bFlag) => ForWeaponsInSight(bFlag, static (weapon, hide) => weapon.SetHide(hide));

    // The one in hand and the one on the back.
    void ForWeaponsInSight<T>(T value, Action<Weapon, T> apply)
    {
        // The value travels as an argument so that the callbacks can be static. The spare is
        // looked up from the current weapon, so empty hands leave it out too.
        if (currentWeapon == null) return;
        apply(currentWeapon, value);
        var spare = InventoryManager == null ? null : InventoryManager.FindNextWeapon(currentWeapon);
        if (spare != null && spare != currentWeapon && !spare.bHideNotUse) apply(spare, value);
    }

    public void SetDeBuff(bool On)
    {
        var body = BodyMaterial;
        if (body == null) return;
        if (On) BeginOverlay(body, sDebuffSahderInfo.debuffTex, sDebuffSahderInfo.DebuffflowSpeed);
        body.SetFloat("_DebuffValue", On ? sDebuffSahderInfo.strength : 0);
        if (!On) EndOverlay(body);
    }

    // A body that blinks does not catch fire.
    public void SetFlameDeBuff(bool On)
    {
        var body = BodyMaterial;
        // Only lighting is refused, so a fire from before the blinking can still be put out. The
        // refusal also needs that no skill's look is worn.
        if (body == null || On && !sSkillSahderInfo.bActive && sDebuffSahderInfo.state == eShaderState.Immune) return;
        if (On) BeginOverlay(body, sDebuffSahderInfo.FlameTex, FlameFlow);
        body.SetFloat("_FlameValue", On ? sDebuffSahderInfo.FlameValue : 0);
        ShowFlames(On);
        SetFlag("Burning", On);
        if (!On) EndOverlay(body);
    }

    readonly List<SceneObject?> flames = [];
    SceneObject? arcs;              // all over him
    static readonly Bone[] burning = [Bone.Spine, Bone.ArmL, Bone.ArmR, Bone.ForearmL, Bone.ThighR, Bone.ShinL];

    void ShowFlames(bool shown)
    {
        // Made at the first fire and then kept; later calls only show or hide them.
        if (shown && flames.Count == 0) Kindle();
        foreach (var flame in flames) Effects.Show(flame, shown);
    }

    void Kindle()
    {
        if (aimTargetTr is [var head, ..] && head != null) flames.Add(Effects.HiddenOn(head, "FX_Fire", "Aflame"));
        var soldier = Object.Get<Soldier>();
        if (soldier == null) return;
        foreach (var part in burning) flames.Add(Effects.HiddenOn(soldier.Bones[(int)part], "FX_Fire", "Alight"));
    }

    public void Crackle()
    {
        if (arcs == null) arcs = Effects.HiddenOn(Object, "FX_Explosions", "Crackles");
        Effects.Show(arcs, false);
        Effects.Show(arcs, true);
    }

    void BeginOverlay(Material body, Texture? pattern, float flow)
    {
        // Three cases: with no skill the plain debuff shader, under a cloak the cloaked one; any
        // other look keeps its shader and only gets the texture and flow.
        if (!sSkillSahderInfo.bActive) body.Shader = sDebuffSahderInfo.debuffShader;
        else if (IsCloacking()) body.Shader = sDebuffSahderInfo.debuffClockingShader;
        body.SetTexture("_DebuffTex", pattern);
        body.SetFloat("_Flow", flow);
        sDebuffSahderInfo.bActive = true;
    }

    void EndOverlay(Material body)
    {
        body.Shader = sSkillSahderInfo.bActive ? sDebuffSahderInfo.backUpSkillShader : sDebuffSahderInfo.backUp;
        sDebuffSahderInfo.bActive = false;
    }

    // Tells that he has just come back and cannot be hurt.
    public void SetImmuneEffect(float time)
    {
        // An earlier Blink would end the Immune state at its own time, in the middle of the new
        // one.
        Stop(nameof(Blink));
        RunIfShown(Blink(time));
    }

    Steps Blink(float seconds)
    {
        sDebuffSahderInfo.state = eShaderState.Immune;
        // For 1 second and waits of exactly .2 the end lies at 1.1, between two phases: they begin
        // at 0, .2 and so on to 1.0, and the check at 1.2 ends the loop.
        float end = Clock.Now + seconds + BlinkSeconds / 2;      // by the clock: on a slow machine counted phases outlast the protection
        for (int i = 0; Clock.Now < end; i++)
        {
            ShowBody(i % 2 == 1);
            if (bMoveByForce) SetFlag("Run", true);
            yield return Wait.Seconds(BlinkSeconds);
        }
        sDebuffSahderInfo.state = eShaderState.None;
        // The loop may end after a hidden phase, so he is shown whatever the count.
        ShowBody(true);
    }

    void ShowBody(bool show)
    {
        show |= IsMyPlayerActor() && currentCamera != null;     // nobody loses sight of his own soldier: he reads how long he is safe
        SetDrawn(show);
    }

    // With all he carries.
    public void SetDrawn(bool drawn)
    {
        if (BodyRenderer is var body && body != null) body.Visible = drawn;
        SetHideAllWeapon(!drawn);
    }
}
