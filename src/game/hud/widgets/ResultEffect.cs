namespace Game;

// A total, and by how much it has changed.
public sealed class ResultEffect : Component
{
    [Stored] public Label uiTotalPoint, uiOffsetPoint;

    public int iTotalPoint, iOffsetPoint;

    public void SetEffect(int prev, int next)
    {
        (iTotalPoint, iOffsetPoint) = (next, next - prev);
        (uiTotalPoint.Text, uiOffsetPoint.Text) = (iTotalPoint.Written(), iOffsetPoint.Written());
    }
}
