namespace Game;

// The variants of one sound, each with a volume of its own.
public sealed class SoundVariants
{
    readonly List<(Sound Sound, float Volume)> made = [];

    public int Count => made.Count;

    public void Add(Sound? sound)
    {
        if (sound != null) made.Add((sound, sound.Volume));
    }

    // One of them by chance, at a setting in per cent; none if it is gone.
    public Sound? Draw(SoundManager manager, int setting) => At(Chance.Effects.Range(0, Count), manager, setting);

    public Sound? At(int index, SoundManager manager, int setting)
    {
        var (sound, volume) = made[index];
        if (sound == null) return null;
        sound.Volume = manager.Scaled(volume, setting);
        return sound;
    }

    public void Stop()
    {
        foreach (var (sound, _) in made)
            if (sound != null) sound.Stop();
    }
}
