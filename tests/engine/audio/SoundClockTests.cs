/*
 * Tests sound without loudspeakers: Loop.Step moves the playing positions, and Audio.Mixer.Mix
 * writes into a buffer what would be heard. Other tests read sound recipes and wave bytes from
 * memory and check the samples or the line of a mistake. Audio and clock state is static, so the
 * constructor resets it before each test, and tests that mix must first set HasDevice.
 */
using System;
using System.Linq;
using System.Numerics;
using System.Text;
using System.Threading;
using Xunit;

namespace Engine.Tests;

public class SoundClockTests : IDisposable
{
    const int Rate = 48000;

    public SoundClockTests() => Statics.Reset();

    /// <summary>
    /// The flag is static and would otherwise stay on for tests of other classes.
    /// </summary>
    public void Dispose() => Audio.HasDevice = false;

    /// <summary>
    /// A constant level of 16384, half of full scale, so the mixed value is simply .5 times the
    /// gains.
    /// </summary>
    static SoundClip Tone(float seconds, int channels = 1) =>
        new("tone", Enumerable.Repeat((short)16384, (int)(seconds * Rate) * channels).ToArray(), Rate, channels);

    static Sound Source(SoundClip? clip)
    {
        var sound = new SceneObject("source").Add<Sound>();
        sound.Clip = clip;
        return sound;
    }

    /// <summary>
    /// Ten frames make a second.
    /// </summary>
    static void Frames(int count)
    {
        for (int i = 0; i < count; i++) Loop.Step(0.1f);
    }

    [Fact]
    public void Clips_run_and_end_without_a_device_and_while_the_game_is_paused()
    {
        // The game's time stands still here, yet the sound must go on by the length of the steps.
        Clock.SetScale("pause", 0);
        var sound = Source(Tone(1));
        sound.Play();
        Frames(5);
        Assert.True(sound.Playing);
        Assert.Equal(0.5f, sound.Position, 3);
        // Pausing keeps the place: from .5, four more frames lead to .9 and still play, the next
        // two pass the end at 1.
        sound.Pause();
        Frames(20);
        Assert.False(sound.Playing);
        sound.Play();
        Frames(4);
        Assert.True(sound.Playing);
        Frames(2);
        Assert.False(sound.Playing);

        sound.Pitch = 2;
        // After .2 seconds the sound counts as playing but waits at 0. The third frame goes .05
        // past the delay, which pitch 2 turns into .1 of the clip.
        sound.Play(delay: 0.25f);
        Frames(2);
        Assert.Equal((true, 0f), (sound.Playing, sound.Position));
        Frames(1);
        Assert.Equal(0.1f, sound.Position, 3);
        sound.Loop = true;
        Frames(20);
        Assert.True(sound.Playing);
        sound.Object.Active = false;
        Assert.False(sound.Playing);
        // Play on an inactive object starts nothing.
        sound.Play();
        Assert.False(sound.Playing);
    }

    [Fact]
    public void Nothing_to_play_is_silence()
    {
        var sound = Source(null);
        sound.Play();
        sound.Stop();
        sound.Pause();
        // Without a clip there is nothing to seek in; neither this nor the calls around it may
        // throw.
        sound.Position = 3;
        Audio.PlayOnce(null);
        Frames(1);
        Assert.Equal((false, 0f), (sound.Playing, sound.Length));
    }

    [Fact]
    public void The_ears_hear_where_a_sound_is_and_how_far()
    {
        Audio.HasDevice = true;
        var ears = new SceneObject("camera");
        ears.Add<Ears>();
        // Heard takes half a second a time and is called six times, so the tone does not run out.
        var sound = Source(Tone(30));
        sound.Positional = true;
        sound.Volume = 0.5f;
        sound.Play();

        sound.Object.Position = new Vector3(0.9f, 0, 0);
        var (left, right) = Heard();
        Assert.True(right > 2 * left, $"{left} {right}");
        sound.Object.Position = new Vector3(0, 0, 4);
        var (near, other) = Heard();
        Assert.Equal(near, other, 3);
        sound.Object.Position = new Vector3(0, 0, 8);
        // Twice the distance gives half the level with the roll-off a sound starts with.
        Assert.Equal(near / 2, Heard().Left, 2);
        sound.RollOff = RollOff.Linear;
        sound.MaxDistance = 6;
        // The sound is still 8 away, beyond the 6 at which the linear roll-off has reached
        // silence.
        Assert.Equal(0, Heard().Left, 3);
        sound.Positional = false;
        // Tone .5 times volume .5; the distance no longer counts.
        Assert.Equal(0.25f, Heard().Left, 2);
        sound.Stop();
        Assert.Equal(0, Heard().Left, 3);
    }

    [Fact]
    public void A_hundred_loud_sounds_neither_clip_nor_allocate()
    {
        Audio.HasDevice = true;
        var clip = Tone(0.35f, 2);
        // 900 stereo pairs at 48000 a second last .01875 seconds, as long as the step in the loop.
        var buffer = new float[1800];
        for (int i = 0; i < 100; i++) Source(clip).Loop = i % 2 == 0;
        // Collected before the measuring, so this list is not counted as garbage of playing.
        var sounds = Scene.All<Sound>(false);
        float peak = 0;
        Assert.Equal(0, Garbage.Of(() =>
        {
            for (int frame = 0; frame < 30; frame++)
            {
                if (frame % 10 == 0) foreach (var sound in sounds) sound.Play();
                Loop.Step(0.01875f);
                Array.Clear(buffer);
                Audio.Mixer.Mix(buffer, Rate);
                foreach (float sample in buffer) peak = MathF.Max(peak, MathF.Abs(sample));
            }
        }));
        // A hundred tones of half scale would add up to far more than 1. The lower bound makes
        // sure that it was not silence that passed.
        Assert.InRange(peak, 0.5f, 1);
    }

    /// What the loudspeakers play once all has settled.
    static (float Left, float Right) Heard()
    {
        // 2400 stereo pairs are .05 seconds, the length of a step. After ten rounds changes of
        // gain have died down, and the last pair is taken.
        var buffer = new float[4800];
        for (int i = 0; i < 10; i++)
        {
            Loop.Step(0.05f);
            Array.Clear(buffer);
            Audio.Mixer.Mix(buffer, Rate);
        }
        return (buffer[^2], buffer[^1]);
    }

    static SoundClip Recipe(string text) => SoundRecipe.Read(new AssetFile("SND/test", "test.sound", () => Encoding.UTF8.GetBytes(text)));

    [Theory]
    [InlineData("noise for 0.2\nhowl for 1", 2)]
    [InlineData("noise for", 1)]
    [InlineData("# a comment\nsine pitch H4", 2)]
    [InlineData("sine times 3 for 0", 1)]
    [InlineData("tempo 100\nplay bass A1", 2)]
    [InlineData("voice bass saw\npart A\nplay bass A1 Z", 3)]
    [InlineData("loop", 1)]
    public void A_mistake_in_a_recipe_is_named_by_its_line(string text, int line) =>
        Assert.Equal(line, Assert.Throws<ContentError>(() => Recipe(text)).Line);

    [Fact]
    public void A_song_lasts_as_long_as_its_parts()
    {
        Audio.HasDevice = true;
        var song = Recipe(
            "tempo 120\nstereo\nloop\nvoice bass saw low 400\nvoice drum noise for 0.05\npart A\nplay bass A1:4 C2 . | A1+E2:2\nplay drum X . x .\npart B\nplay drum X\nsong A A B");
        // At tempo 120 a quarter of a beat is .125 seconds. Part A is as long as its bass, 4 + 1 +
        // 1 + 2 = 8 steps, though its drum has 4; B has 1, so A A B makes 17.
        Assert.Equal(17 * 0.125f, song.Length, 4);
        song.Prepare();
        // Prepare works in the background and the samples appear when it is done; the wait ends
        // after about a minute.
        for (int i = 0; i < 6000 && song.Samples == null; i++) Thread.Sleep(10);
        Assert.Equal((int)(song.Length * SoundRecipe.Rate) * 2, song.Samples!.Length);
        // The cast to int is needed because Math.Abs throws for the lowest short.
        Assert.InRange(song.Samples.Max(sample => Math.Abs((int)sample)), 20000, 32767);
    }

    [Fact]
    public void The_takes_of_a_sound_differ_and_are_heard_in_turn()
    {
        var shot = Recipe("takes 3\nnoise for 0.1 fall 0.02 band 900");
        shot.Make();
        short[][] heard = [.. Enumerable.Range(0, 6).Select(_ => shot.NextTake()!)];
        // Distinct compares arrays by reference here: six calls hand out three arrays, then the
        // same three again.
        Assert.Equal(3, heard.Distinct().Count());
        Assert.Equal(heard[..3], heard[3..]);
        // Compares the samples themselves, as different arrays could still hold the same noise.
        Assert.NotEqual(heard[0].AsEnumerable(), heard[1]);
    }

    [Fact]
    public void A_wave_file_is_decoded_and_a_damaged_one_is_told()
    {
        byte[] wave = [.. "RIFF"u8, 44, 0, 0, 0, .. "WAVEfmt "u8, 16, 0, 0, 0, 1, 0, 1, 0, 0x40, 0x1F,
            0, 0, 0x80, 0x3E, 0, 0, 2, 0, 16, 0, .. "data"u8, 8, 0, 0, 0, 1, 0, 2, 0, 3, 0, 4, 0];
        var clip = SoundFile.Read(new AssetFile("w", "w.wav", () => wave), ".wav");
        Assert.Equal((8000, 1, 4 / 8000f), (clip.Rate, clip.Channels, clip.Length));
        Assert.Equal([1, 2, 3, 4], clip.Samples);
        // Cut off before any samples, which must give a ContentError and not an index out of
        // range.
        Assert.Throws<ContentError>(() => SoundFile.Read(new AssetFile("w", "w.wav", () => wave[..30]), ".wav"));
        // The extension chooses the decoder, so good wave bytes under .ogg are refused.
        Assert.Throws<ContentError>(() => SoundFile.Read(new AssetFile("o", "o.ogg", () => wave), ".ogg"));
    }
}
