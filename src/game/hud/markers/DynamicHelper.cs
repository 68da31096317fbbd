using System.Numerics;

namespace Game;

// Name and health over a head: always for a team-mate, for an enemy only while I aim at him.
public sealed class DynamicHelper : Component
{
    const float Lift = .1f;

    [Stored]
    public sealed class UI_TargetInfo : ControlHelper
    {
        public Label nickName;
        public Sprite gage;

        public override void Init() => (nickName, gage, mainGO.Active) = (Part<Label>("Nickname"), Part<Sprite>("HP_Gage"), false);
    }

    [Stored] public UI_TargetInfo[] uiTargetInfo = [];      // for a team-mate, for an enemy

    public Vector3 vOffset;
    public bool bIsInsight = true;
    Camera? currentCamera;
    SceneObject? targetTr;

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
        if (curHP > 0 && (IsMyTeam || bAimed))
        {
            UpdateGage(curHP, maxHP);
            UpdatePos();
        }
        else GetTargetInfo().mainGO.Active = false;
    }

    public void UpdateGage(float curHP, float maxHP) => GetTargetInfo().gage.FillAmount = maxHP > 0 ? curHP / maxHP : 0;

    public void UpdatePos()
    {
        if (currentCamera == null) currentCamera = DynamicUI.MatchCamera;       // it may be made after the actor
        if (currentCamera == null || targetTr == null) return;
        var seen = currentCamera.WorldToScreen(targetTr.Position + Vector3.UnitY * Lift);
        GetTargetInfo().mainGO.Active = bIsInsight = UIUtil.IsTargetInView(seen, 0, 0);
        if (bIsInsight) Object.LocalPosition = UIUtil.ConvertPosToUI(seen) with { Z = IsMyTeam ? seen.Z : 1 };
    }
}
