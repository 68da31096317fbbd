namespace Engine;

/// What one layer of an animator is doing.
sealed class LayerRun(GraphLayer layer)
{
    public readonly GraphLayer Layer = layer;
    public GraphState State = layer.States[0];
    public float Time, Changing, Weight = layer.Weight, ShownWeight = layer.Weight;
    public bool Fresh = true;                 // events at the very beginning are still to be told
    public int Entered, Choice = int.MinValue;
    public bool[] Moves = [];                 // the parts that the layer moves
}
