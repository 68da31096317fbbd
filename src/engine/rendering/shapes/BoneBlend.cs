namespace Engine;

/// Which bones carry a point: A alone, or A and B with B's share of the weight.
public readonly record struct BoneBlend(int A, int B = 0, float WeightB = 0);
