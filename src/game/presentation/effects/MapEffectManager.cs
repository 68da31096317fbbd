using System.Numerics;

namespace Game;

// Spares the drawing of a level's effects that are far from the player.
public sealed class MapEffectManager : Component
{
    [Stored]
    public sealed class ParticleObject
    {
        public float fCheckDistance;
        public SceneObject? objMapObject;
    }

    [Stored] public float fCheckTime = 1;
    [Stored] public ParticleObject[] myParticleObj = [];

    readonly List<SceneObject> players = [];
    readonly List<Renderer> renderers = [];
    float fDecreaseTime;

    protected override void Created() => fDecreaseTime = fCheckTime;

    protected override void Tick()
    {
        var objPlayer = FindPlayer();
        if (objPlayer == null || (fDecreaseTime -= Clock.Delta) >= 0) return;
        fDecreaseTime = fCheckTime;
        foreach (var entry in myParticleObj)
        {
            if (entry.objMapObject == null) return;
            Show(entry.objMapObject, Vector3.Distance(entry.objMapObject.Position, objPlayer.Position) <= entry.fCheckDistance);
        }
    }

    // Every soldier of a match bears the tag; what counts is the one that I look through.
    SceneObject? FindPlayer()
    {
        if (GameRegistry.Current?.MyCharacter is var mine && mine != null) return mine.Object;
        if (players.Count == 0) Scene.WithTag("Player", players);
        return players.Count > 0 ? players[0] : null;
    }

    void Show(SceneObject effect, bool near)
    {
        renderers.Clear();
        effect.AllInChildren(renderers);
        foreach (var renderer in renderers) renderer.Visible = near;
    }
}
