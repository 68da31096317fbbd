namespace Game;

// Sets when materials are drawn, in the first instant of a level. On what comes later it does nothing.
public sealed class RenderQueue_Changer : Component
{
    [Stored] public Material? _mat, _mat2, _mat3, _mat4, _mat5, _mat6, _mat7, _mat8, _mat9, _mat10;
    [Stored] public int _renderQueue;
    [Stored] public Renderer? _meshRender;                  // when set, its first material in place of all those

    protected override void Created()
    {
        ReadOnlySpan<Material?> materials =
            _meshRender != null ? [_meshRender.Material] : [_mat, _mat2, _mat3, _mat4, _mat5, _mat6, _mat7, _mat8, _mat9, _mat10];
        foreach (var material in materials)
            if (material != null && Clock.LevelNow <= 0) material.RenderQueue = _renderQueue;
        this.Destroy();
    }
}
