namespace Engine;

/// What the drawing layer keeps on the graphics card for a mesh or a picture.
interface IOnCard
{
    void Free();
}
