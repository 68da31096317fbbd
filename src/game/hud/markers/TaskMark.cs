using System.Numerics;

namespace Game;

// A mark on a thing that is to be shot to pieces, while the display names that task. Of a wall it shows the next piece: the lowest that
// can be seen, for it takes those above it along.
[Order(Order.Default, Order.Markers)]
public sealed class TaskMark : Component
{
    const float Range = 40, Look = .2f;         // metres, and seconds between two looks

    GameActor actor;
    SplitGuard? wall;
    SceneObject? mark, arrow, marked;
    float nextLook;

    protected override void Created() => (actor, wall) = (Object.Get<GameActor>()!, Object.Get<SplitGuard>());

    protected override void Destroyed()
    {
        if (mark != null) mark.Destroy();
    }

    protected override void LateTick()
    {
        var view = DynamicUI.instance != null ? DynamicUI.instance.GetBaseCamera() : null;
        if (view == null) return;
        if (Clock.Now >= nextLook || marked != null && !marked.ActiveInTree) (marked, nextLook) = (Find(view.Object.Position), Clock.Now + Look);
        if (marked == null && mark == null) return;
        if (mark == null)
        {
            mark = DynamicUI.instance!.CreateDynamicUI(ETraceUIType.WeakPoint)!;
            mark.Get<Sprite>()!.Enabled = wall != null;     // a thing is told by its arrow alone: the sign would hide it
            (arrow = mark.Find("Task")!).Active = true;
        }
        var seen = marked != null ? view.WorldToScreen(marked.Position) : -Vector3.UnitZ;
        mark.Active = UIUtil.IsTargetInView(seen, 0, 0) && (wall != null || !actor.IsNamed);
        if (!mark.Active) return;
        mark.LocalPosition = UIUtil.ConvertPosToUI(seen);
        mark.LocalScale = new(SizeOn(marked!.Position, view));
        arrow!.Rotation = Quaternion.Identity;      // the sign turns, and the arrow stands above it
        arrow.Active = !actor.IsNamed;              // who aims at it has found it
    }

    // On the piece itself, for there he aims; smaller than one that is far away, so that it stays to be seen.
    static float SizeOn(Vector3 piece, Camera view)
    {
        const float HighPiece = .9f, Mark = 56, Least = .6f;        // the first in metres
        float high = UIUtil.ConvertPosToUI(view.WorldToScreen(piece + Vector3.UnitY * HighPiece)).Y - UIUtil.ConvertPosToUI(view.WorldToScreen(piece)).Y;
        return Math.Clamp(high / Mark, Least, 1);
    }

    SceneObject? Find(Vector3 eye)
    {
        if (actor.IsDead() || Vector3.Distance(eye, Object.Position) > Range || !LevelCount.IsNext(actor)) return null;
        if (wall == null) return actor.HeadTip;
        if (marked != null && marked.ActiveInTree && IsSeen(marked, eye)) return marked;
        SceneObject? first = null;
        foreach (var piece in wall.splitObjectInfo)
        {
            if (piece.hp <= 0) continue;
            if (IsSeen(piece.splitObj, eye)) return piece.splitObj;
            if (first == null) first = piece.splitObj;
        }
        return first;
    }

    static bool IsSeen(SceneObject piece, Vector3 eye)
    {
        const float Depth = .6f;        // of a piece
        return LineOfSight.IsFree(eye, piece.Position, Depth);
    }
}
