using System.Numerics;

namespace Game;

// Whoever plants, defuses or guards a bomb stands so close to it that it may fill the picture. Then it is not drawn; its marker tells where it is.
public sealed class BombBeforeLens
{
    const float Near = 2.1f, Free = 2.3f;       // metres from the lens, as seen from above
    const float FadeSeconds = .12f;

    readonly List<Renderer> parts = [];
    DemolitionBomb? hidden;
    float opacity = 1;

    public void Keep(GameCharacter soldier, Vector3 eye)
    {
        if (hidden == null && Util.IsDemolitionModePlay() && GameActor.GetLevelInfo() is LevelInfo level)
            foreach (var bomb in level.demolitionBombList)
                if (bomb != null && IsBefore(bomb, Near))
                {
                    hidden = bomb;
                    bomb.Object.AllInChildren(parts);
                    break;
                }
        if (hidden == null) return;
        float step = Clock.Delta / FadeSeconds;
        Show(Math.Clamp(opacity + (IsBefore(hidden, Free) ? -step : step), 0, 1));

        bool IsBefore(DemolitionBomb bomb, float metres)
        {
            Vector3 way = (bomb.Object.Position - eye) with { Y = 0 }, his = (soldier.position - eye) with { Y = 0 };
            return way.Length() < metres && Vector3.Dot(way, his) < his.LengthSquared();
        }
    }

    public void Release()
    {
        if (hidden != null) Show(1);
    }

    void Show(float share)
    {
        opacity = share;
        foreach (var part in parts) part.Opacity = share;
        if (share < 1) return;
        hidden = null;
        parts.Clear();
    }
}
