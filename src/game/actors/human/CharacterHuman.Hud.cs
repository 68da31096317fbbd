/*
 * Feeds the soldier's state into the HUD, the minimap and his body's material. UpdateMyUI and
 * UpdateTargetUI both end in ShowRoundsAndHealth, one for my soldier's screen, the other for whom
 * a spectator watches. PlaceMapMarks moves the map camera, the living mark and the dead mark, and
 * asks MakeRoomOnMap for a sideways shift, which asideOnMap carries from call to call so that it
 * can glide. The outline setters go through SwitchOutline, which swaps the material's shader and
 * keeps the replaced one in backUp.
 */
using System.Numerics;

namespace Game;

// What the soldier shows beside his figure: his numbers on the HUD, his marks on the minimap, his outline.
public sealed partial class CharacterHuman
{
    const string Mannequin = "qz_Mannequin(Clone)";     // stands on no map

    [Stored]
    public sealed class s_OutlineInfo
    {
        public Shader? outLineShader, bodyArmorShader;
        public Color color, bodyarmorcolor;
        public float thickness, bodyarmorthickness;
        /// <summary>
        /// Holds the shader that an outline has replaced, and is null again once that is put back.
        /// </summary>
        [RunTime] public Shader? backUp;
    }

    [Stored] public s_OutlineInfo[] outLineInfo = [new(), new()];       // for plain and for fine graphics
    public SceneObject? MiniMapCamera;
    public GameCamera? MainCamera;
    Vector3 asideOnMap;         // of his mark, from where he stands

    public void UpdateMyUI()
    {
        if (GameUI.instance == null) return;
        ShowRoundsAndHealth(GameUI.instance);
        if (DynamicUI.instance != null && currentWeapon != null) ShowCrossHair(DynamicUI.instance, currentWeapon);
        if (bTargetAimed) ShowOwnGauges();
    }

    public void UpdateTargetUI()
    {
        if (SpectatingHelper.IsSpectating && GameUI.instance != null && SpectatingHelper.GetCameraTarget() == this)
            ShowRoundsAndHealth(GameUI.instance);
    }

    void ShowRoundsAndHealth(GameUI hud)
    {
        if (CurrentStatus != null) hud.UIWnd_SetHP(fHealth_s, CurrentStatus.MaxHealth);
        ShowRounds(hud);
    }

    public void ShowRounds(GameUI hud)
    {
        if (currentWeapon == null) return;
        // A rocket weapon whose rate of increase is 0 shows its reserve as the second number. With
        // a rate above 0, and for every other type, that number is iAmmunRound.
        bool countsReserve = currentWeapon.eType == EWeaponType.Rocket && currentWeapon.GetAmmoIncreaseRate() <= 0;
        hud.SetUI_BulletRemain(currentWeapon.iRemainAmmun, countsReserve ? currentWeapon.iAmmunReserv : currentWeapon.iAmmunRound);
    }

    void ShowCrossHair(DynamicUI crossHair, Weapon weapon)
    {
        crossHair.ControlRecoil(weapon.recoilSpreadAngle, weapon.GetMaxSpreadAngle());
        crossHair.AimColorSet(WouldHurtAimed);
        var action = IsDead() ? EActionState.Idle : eActionState;       // his last one lasts until he is back
        // The dead need their own test here, since the line above has set their action to Idle. An
        // empty weapon shows no pause, as no next shot is coming.
        bool worksBolt = action == EActionState.Idle && weapon.IsBetweenShots && weapon.iRemainAmmun > 0 && !IsDead() && !AimsAtBomb;
        if (worksBolt) crossHair.ShowPause(weapon.SecondsToNextShot, weapon.fCoolTime);
        else crossHair.SetAimType(action, weapon.eType, weapon.reloadSpeed, interactionTime, AimsAtBomb);
        crossHair.ShowAim(!IsDead());
        // The cast holds only as long as AimsThrow implies that the current skill is an
        // ovSkillThrow. Null is passed when he aims no throw.
        crossHair.PutAim(AimsThrow ? ((ovSkillThrow)skillManager.currentSkill!).Landing : null);
    }

    void ShowOwnGauges()
    {
        foreach (var marker in myTraceUI)
        {
            if (marker.uiType != ETraceUIType.HP || marker.uiInstanced == null || CurrentStatus == null) continue;
            marker.uiInstanced.Active = true;
            if (marker.dynamicHelper != null) marker.dynamicHelper.UpdateUI(true, fHealth_s, CurrentStatus.MaxHealth);
        }
    }

    void PlaceMapMarks()
    {
        const float ShownAhead = 7;         // metres: he stands below the middle, where less lies behind him that is no part of the level
        if (Object.Name == Mannequin) return;
        var eye = IsMine && MainCamera != null ? MainCamera.Object : null;
        if (eye != null && MiniMapCamera != null)
        {
            // Flattened before it is normalised, so that looking up or down does not shorten the
            // seven metres.
            PlaceAbove(MiniMapCamera, position + Vectors.Normalise(eye.Forward with { Y = 0 }) * ShownAhead);
            MiniMapCamera.Euler = new(90, eye.Euler.Y, 0);
        }
        bool dead = IsDead();
        if (Marker != null)
        {
            if (eye == null) MakeRoomOnMap();
            PlaceAbove(Marker, position + asideOnMap);
            Marker.Forward = Flat(eye != null ? eye.Forward : forward);
            // A living enemy's mark is left as it is.
            if (dead || IsMyPlayerTeam()) Marker.Active = !dead;        // the HUD decides when an enemy shows
        }
        if (DeadMark == null) return;
        if (dead) PlaceAbove(DeadMark, position);
        DeadMark.Active = dead && !IsEscaped;
    }

    // On the map, two who stand together lie side by side, each near where he is, and no mark leaps when they pass. Mine stays where I am.
    void MakeRoomOnMap()
    {
        const float HalfAMark = 2.2f, Speed = 5;        // metres, and metres a second
        // The inner call cuts the push to 2.2 metres, the outer one lets the shift follow it by 5
        // metres a second: .1 metre in a step of .02 seconds. A hidden mark starts again from no
        // shift.
        asideOnMap = Marker!.Active ? Vectors.Towards(asideOnMap, Vectors.Towards(default, AwayFromOthers(), HalfAMark), Speed * Clock.StepDelta) : default;
    }

    Vector3 AwayFromOthers()
    {
        Vector3 sum = default;
        if (teamInfo == null) return sum;
        foreach (var other in teamInfo.actorPlayers) sum += From(other);
        foreach (var other in teamInfo.enemies) sum += From(other);
        return sum;

        Vector3 From(GameActor other)
        {
            const float Apart = 4.4f;       // metres: as wide as an enemy's dot
            if (other == this || other is not CharacterHuman soldier || soldier.Marker == null || !soldier.Marker.Active) return default;
            var way = (position - soldier.position) with { Y = 0 };
            float away = way.Length();
            // Two others 2.4 metres apart lack 2, so each yields 1 and they lie 4.4 apart. Beside
            // mine, which does not yield, the other takes the whole 2. Closer than .01 there is no
            // usable direction to divide out.
            return away is >= Apart or < .01f ? default : way / away * (Apart - away) * (soldier.IsMine ? 1 : .5f);
        }
    }

    static void PlaceAbove(SceneObject mark, Vector3 place) => mark.Position = place with { Y = mark.Position.Y };

    s_OutlineInfo Outline => outLineInfo[HasFineGraphics ? 1 : 0];

    public void SetOutlineShader(bool bFlag) => SwitchOutline(bFlag, Outline.outLineShader,
        ("_OutlineColor", Outline.color), ("_OutlineSize", Outline.thickness));

    public void SetOutlineBodyArmorShader(bool bFlag) => SwitchOutline(bFlag, Outline.bodyArmorShader,
        ("_BodyArmorColor", Outline.bodyarmorcolor), ("_BodyArmorSize", Outline.bodyarmorthickness));

    void SwitchOutline(bool on, Shader? shader, (string Name, Color Value) color, (string Name, float Value) size)
    {
        var material = skinRenderer is [var body, ..] && body != null ? body.Material : null;
        if (material == null) return;
        if (!on) (material.Shader, Outline.backUp) = (Outline.backUp, null);
        if (!on || shader == null) return;
        // Going straight from one outline to the other must not store the first as backUp, or
        // switching off would bring that outline back instead of the plain shader.
        if (material.Shader != Outline.outLineShader && material.Shader != Outline.bodyArmorShader) Outline.backUp = material.Shader;
        material.Shader = shader;
        material.SetColor(color.Name, color.Value);
        material.SetFloat(size.Name, size.Value);
    }

    [Handler]
    public void SetOutLinePlayerTeamCharacter()
    {
        if (!IsMine && Util.IsTeamPlay() && IsMyPlayerTeam()) SetOutlineShader(true);
    }
}
