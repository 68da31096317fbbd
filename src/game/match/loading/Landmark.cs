namespace Game;

// The model beside it is drawn on the small map, from above, in a colour of its own. Two or three a level: more help nobody to find his way.
[Stored]
[Needs(typeof(Model))]
public sealed class Landmark : Component
{
    public Color color;     // none for a piece that is no landmark where it stands
}
