namespace Game;

// A tag without a sound is merely silent, so the build looks this one up in the templates that are named.
[AttributeUsage(AttributeTargets.Field)]
public sealed class ListedIn(params string[] templates) : Attribute
{
    public string[] Templates => templates;
}

// The compiler refuses a text in quotes for this parameter: only the tags in Cue and SoundTag are looked up.
[AttributeUsage(AttributeTargets.Parameter)]
public sealed class Listed : Attribute;
