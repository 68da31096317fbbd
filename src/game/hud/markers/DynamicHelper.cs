using System.Numerics;

namespace Game;

// Name and health over a head: always for a team-mate, for an enemy only while I aim at him.
// A mate's gives way to that of a nearer one, to my own soldier, to what else lies there, and to an enemy before him, whose it would seem.
// While he is behind a wall a mark says no more than where he is. All this stays off the cross-hair. The picture of my death names my killer alone.
[Order(Order.Default, Order.Markers)]
public sealed class DynamicHelper : Component
{
    const float Lift = .1f;
    const float Width = 56, Height = 26;        // of a plate without its name, in pixels
    const float MarkSize = 24;
    const float HiddenMate = 16;                // metres: behind walls farther off the small map shows them
    const float HalfBody = .4f, Crown = .25f;   // metres: of a soldier with all he carries
    const float NameAbove = 50;                 // pixels above a head
    const float FullBar = 14, SmallBar = .6f;   // metres, and the share of an enemy's bar that is left over whoever is small in the picture
    const float Look = .2f;                     // seconds
    const float AroundCrossHair = 60;           // pixels
    const float Unread = .5f, Return = .25f;    // seconds after a hit: nobody reads a name while he fires

    [Stored]
    public sealed class UI_TargetInfo : ControlHelper
    {
        public Label nickName;
        public Sprite gage;

        public override void Init() => (nickName, gage, mainGO.Active) = (Part<Label>("Nickname"), Part<Sprite>("HP_Gage"), false);
    }

    [Stored] public UI_TargetInfo[] uiTargetInfo = [];      // for a team-mate, for an enemy

    [Stored] SceneObject[] uiInSight = [];      // of a team-mate's
    [Stored] SceneObject uiHidden;
    [Stored] Widget[] uiFoesName = [];          // gives way to the man while he is being hit

    public Vector3 vOffset;
    public bool bIsInsight = true;
    Camera? currentCamera;
    SceneObject? targetTr;
    float nextLook;
    float health, lastHit = -Unread - Return;
    Vector3 place;          // z: how far away; below 0 while he is not in view
    bool isWanted;

    public bool IsMyTeam { get; set; }

    public UI_TargetInfo GetTargetInfo() => uiTargetInfo[IsMyTeam ? 0 : 1];

    public void SetCurrentCamera(Camera? camera) => currentCamera = camera;

    public void InitUI(string nickName, bool bMyTeam, SceneObject tr, Vector3 offset)
    {
        foreach (var layout in uiTargetInfo) layout.Init();
        (targetTr, vOffset, IsMyTeam) = (tr, offset, bMyTeam);
        GetTargetInfo().nickName.Text = nickName;
    }

    public void UpdateUI(bool bAimed, float curHP, int maxHP)
    {
        if (curHP < health) lastHit = Clock.Now;
        health = curHP;
        isWanted = curHP > 0 && (IsMyTeam || bAimed);
        if (isWanted)
        {
            UpdateGage(curHP, maxHP);
            UpdatePos();
        }
        else GetTargetInfo().mainGO.Active = false;
    }

    // The camera has moved meanwhile.
    protected override void LateTick()
    {
        if (!isWanted) return;
        UpdatePos();
        if (!IsMyTeam && DynamicUI.instance is var hud && hud != null && targetTr!.InParents<GameActor>() is var foe && foe != null && hud.HasNumberOf(foe)) lastHit = Clock.Now;
        float readable = Math.Clamp((Clock.Now - lastHit - Unread) / Return, 0, 1);
        foreach (var part in uiFoesName) part.Alpha = readable;
    }

    public void UpdateGage(float curHP, float maxHP) => GetTargetInfo().gage.FillAmount = maxHP > 0 ? curHP / maxHP : 0;

    public void UpdatePos()
    {
        if (currentCamera == null) currentCamera = DynamicUI.MatchCamera;       // it may be made after the actor
        if (currentCamera == null || targetTr == null) return;
        var seen = currentCamera.WorldToScreen(targetTr.Position + Vector3.UnitY * Lift);
        bIsInsight = UIUtil.IsTargetInView(seen, 0, 0);
        place = bIsInsight ? UIUtil.ConvertPosToUI(seen) with { Z = seen.Z } : -Vector3.UnitZ;
        GetTargetInfo().mainGO.Active = bIsInsight && !KillerMark.IsShown && !(IsMyTeam ? IsInTheWay(currentCamera) : IsUnseen || IsBehindMe(currentCamera)
            || DynamicUI.instance != null && DynamicUI.instance.IsAdvised(Middle, Size));
        if (!bIsInsight) return;
        Object.LocalPosition = place with { Z = IsMyTeam ? seen.Z : 1 };
        if (!IsMyTeam) GetTargetInfo().gage.Object.LocalScale = new(Math.Clamp(FullBar / seen.Z, SmallBar, 1));
        if (IsMyTeam && GetTargetInfo().mainGO.Active) TellHidden(currentCamera);
    }

    // An enemy has fallen or ducked since I aimed at him, or stands in the dark round my scope: his name would hang over nobody.
    // On my own soldier, who covers him, it would seem to be mine.
    bool IsUnseen => GameUI.instance is GameUI hud && hud != null && targetTr!.InParents<CharacterHuman>() is CharacterHuman enemy && enemy != null
        && (enemy.IsDead() || !hud.Foes.ShowsHimself(enemy));

    void TellHidden(Camera camera)
    {
        if (Clock.Now < nextLook) return;
        nextLook = Clock.Now + Look;
        Vector3 eye = camera.Object.Position, mate = targetTr!.Position;
        IsHidden = !LineOfSight.IsFree(eye, mate);
        uiHidden.Active = IsHidden && Vector3.Distance(eye, mate) < HiddenMate;
        foreach (var part in uiInSight) part.Active = !IsHidden;
    }

    public bool IsHidden { get; private set; }
    public bool IsShown => isWanted && GetTargetInfo().mainGO.Active;

    Vector2 Size => IsHidden ? new(MarkSize) : new(MathF.Max(Width, GetTargetInfo().nickName.TextSize.X), Height);

    Vector2 Middle => new(place.X, place.Y + Height / 2);

    bool IsOnCrossHair => MathF.Abs(place.X) < Size.X / 2 + AroundCrossHair && MathF.Abs(place.Y + Height / 2) < Height / 2 + AroundCrossHair;

    // The camera leaves him out: see ClearView.
    bool IsLeftOut => targetTr!.InParents<GameCharacter>() is var mate && mate != null && mate.BodyRenderer is var body && body != null && body.Opacity == 0;

    bool IsInTheWay(Camera camera) => IsLeftOut || IsOnCrossHair || IsBehindMe(camera) || IsBehindOther() || IsOverEnemy(camera)
        || DynamicUI.instance != null && DynamicUI.instance.IsTaken(Middle, Size);

    bool IsBehindMe(Camera camera)
    {
        if (Registry.MyCharacter is not GameCharacter me || me == null || me.IsDead()) return false;
        Vector3 crown = me.HeadPosition + Vector3.UnitY * Crown, side = camera.Object.Right * HalfBody;
        return IsOver(camera, crown - side, crown + side, out var from) && place.Y < from.Y;
    }

    bool IsOver(Camera camera, Vector3 leftEnd, Vector3 rightEnd, out Vector3 from)
    {
        var (left, right) = (camera.WorldToScreen(leftEnd), camera.WorldToScreen(rightEnd));
        from = UIUtil.ConvertPosToUI(left);
        return left.Z > 0 && place.Z >= left.Z && place.X > from.X && place.X < UIUtil.ConvertPosToUI(right).X;
    }

    bool IsOverEnemy(Camera camera)
    {
        if (Registry.MyCharacter is not GameCharacter me || me.teamInfo == null) return false;
        foreach (var actor in me.teamInfo.enemies)
        {
            if (actor is not CharacterHuman enemy || !enemy.CanBeSeen) continue;
            Vector3 crown = enemy.HeadPosition + Vector3.UnitY * Crown, side = camera.Object.Right * HalfBody * 2;
            if (IsOver(camera, crown - side, crown + side, out var from) && place.Y < from.Y + NameAbove
                && place.Y > UIUtil.ConvertPosToUI(camera.WorldToScreen(enemy.position)).Y) return true;
        }
        return false;
    }

    bool IsBehindOther()
    {
        if (DynamicUI.instance == null) return false;
        foreach (var other in DynamicUI.instance.Plates)
            if (other != this && other.isWanted && other.place.Z > 0 && (!other.IsMyTeam || other.place.Z < place.Z)
                && MathF.Abs(other.place.X - place.X) < (other.Size.X + Size.X) / 2 && MathF.Abs(other.place.Y - place.Y) < Height) return true;
        return false;
    }

    protected override void Activated()
    {
        if (DynamicUI.instance != null) DynamicUI.instance.Plates.Add(this);
    }

    protected override void Deactivated()
    {
        if (DynamicUI.instance != null) DynamicUI.instance.Plates.Remove(this);
    }
}
