namespace Engine;

/// What a surface shows from close by, mixed into its paint. `Surfaces` paints them, each as a part of the single grain picture.
public enum Grain
{
    None = -1, Plaster, Wood, Scratches, Cloth,
    /// Also whatever else is cast or trowelled, such as asphalt.
    Concrete,
    /// On a figure, which has no ground on it, the kinds of ground stand for these: see STUFFS in lit.vert.
    Leather = Concrete,
    /// Hewn.
    Stone,
    /// Sand and snow.
    Drift,
    Skin = Drift,
    Ice,
    /// Old paint that comes off.
    Rust,
    /// Courses along x.
    Brick,
    /// Of sheet steel, with seams, rivets and what has run down from them. Whole ones fill a face, from its upper edge down.
    Plates,
    /// Small leaves that lie on each other.
    Leaves,
    /// Carved in one piece and oiled. It is so fine that it is stretched on what it lies on: see WeaponShape.
    Timber,
    /// Old ice in layers, with cracks and what the water has left as it ran down.
    Winters,
    /// Clothes on somebody who moves: woven, with creases.
    Worn,
    /// A puddle: it lies over the ground like glass and mirrors the picture. Its paint tells how deep it is: wet ground, from half of white on water.
    Water,
}
