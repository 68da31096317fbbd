using System.Linq;
using System.Numerics;

namespace Game;

// A marker for each bomb site: above it, or with an arrow at the edge of what the display leaves free. It glows where a bomb burns, and
// a ring shows how far somebody's work on it is: where one is planted, to his own side only.
[Order(Order.Default, Order.Markers)]
public sealed class UIWnd_DemModeBombTracer : UIWndBase
{
    public sealed class BombTracerUI
    {
        public const float ICON_SIZE = 40;

        public SceneObject targetBombIcon, uiCloned, edgeIn, edgeOut, burning, work;
        public DemolitionBomb? bomb;

        const float AroundAim = 260, Faint = .35f, Quiet = .8f, Unwanted = .15f;     // what nobody works on steps back there

        Sprite workDone;
        Panel panel;

        public void Init(SceneObject cloned, SceneObject bombIcon)
        {
            (uiCloned, targetBombIcon) = (cloned, bombIcon);
            work = cloned.Find("Work")!;
            workDone = work.Find("Done")!.Get<Sprite>()!;
            (edgeIn, edgeOut, burning) = (cloned.Find("Edge_In")!, cloned.Find("Edge_Out")!, cloned.Find("Burning")!);
            panel = cloned.Get<Panel>()!;
            if (bomb != null) cloned.Find("Letter")!.Get<Label>()!.Text = bomb.Object.Name;
            cloned.Active = false;
        }

        public void Update()
        {
            var me = Registry.MyCharacter;
            var view = me == null || me.IsDead() ? null : me.currentCamera;
            uiCloned.Active = view != null && targetBombIcon != null && Place(view.cameraComp);
            if (bomb == null) return;
            burning.Active = bomb.IsBombInstalled();
            work.Active = bomb.IsWorkedOn && (burning.Active || Util.IsOffenceTeam()) && me is not CharacterHuman { WorksBomb: true };     // he has his own ring
            workDone.FillAmount = bomb.WorkDone;
            panel.Alpha = burning.Active || work.Active ? 1 : GameUI.IsBombBurning ? Unwanted : float.Lerp(Faint, Quiet, MathF.Min(uiCloned.LocalPosition.Length() / AroundAim, 1));
        }

        bool Place(Camera camera)
        {
            if (!UIUtil.PlaceMarker(camera, targetBombIcon.Position, ICON_SIZE, out var at, out var toEdge)) return false;
            (edgeIn.Active, edgeOut.Active, uiCloned.LocalPosition) = (toEdge == null, toEdge != null, GameUI.instance!.ClearOfSigns(at));
            if (toEdge != null) edgeOut.LocalRotation = toEdge.Value;
            return true;
        }
    }

    [Stored] public SceneObject TracerCloneParent, objTracerSrc;

    public readonly List<BombTracerUI> tracerList = [];

    // Words lie on none of them.
    public Vector3 AboveMarkers(Vector3 words)
    {
        const float Aside = 150, Over = 60;
        foreach (var site in tracerList)
            if (site.uiCloned.ActiveInTree && site.uiCloned.LocalPosition is var at && MathF.Abs(words.X - at.X) < Aside && MathF.Abs(words.Y - at.Y) < Over)
                words.Y = at.Y + Over;
        return words;
    }

    public override void Init()
    {
        tracerList.Clear();
        objTracerSrc.Active = false;
        if (Scene.First<LevelInfo>() is not LevelInfo level) return;
        foreach (var (i, site) in level.demolitionBombIcon.Index())
        {
            tracerList.Add(new() { bomb = level.demolitionBombList.ElementAtOrDefault(i) });
            tracerList[^1].Init(Interface.AddChild(TracerCloneParent, objTracerSrc), site);
        }
    }

    protected override void LateTick()
    {
        foreach (var tracer in tracerList) tracer.Update();
    }
}
