/*
 * Checks which sounds guns and blasts hand out, and how loud a crowd of guns becomes. Each test
 * first builds its range or match and then calls Unmuted, since effects that are muted would give
 * nothing to check. Most checks ask an EventSound for a source by tag. The last test switches the
 * audio device on and mixes the samples itself, so it can measure them without a loudspeaker.
 */
namespace Game.Tests;

public sealed class ShotSoundTests
{
    static SoundManager Unmuted()
    {
        var sounds = Core.Presenter.Get<SoundManager>()!;
        sounds._EffectMute = false;
        return sounds;
    }

    [Fact]
    public void Every_gun_has_a_sound_for_its_owner_and_one_for_the_others_and_all_that_it_names()
    {
        using var range = new FiringRange();
        Unmuted();
        var records = new List<ovWeaponInfo>();
        Core.Presenter.Get<GameFactory>()!.GetFactoryItems(records);
        foreach (var record in records)
        {
            var gun = range.Create(record.objDirName, record.objPrefabName).Get<Weapon>()!;
            var sounds = gun.Object.Get<EventSound>()!;
            // The owner's version has no place in the scene, while the one for the others, checked
            // next, is heard from where the gun is.
            Assert.All(sounds._events, sound => Assert.False(sounds.GetAudioSource2D(sound.Tag)!.Positional));
            Assert.True(sounds.GetAudioSource("fire")!.Positional, gun.Object.Name);
            foreach (string effect in (string[])[gun.muzzleFlashPrefabName, gun.playerBulletPrefabName, gun.enemyBulletPrefabName])
                Assert.True(effect == "" || Effects.Template(gun.dirName, effect) != null, effect);
            // An index of -1 means that the gun throws no projectile. The test holds both ways, so
            // a wrong fire type fails in either case.
            Assert.Equal(record.iProjectileIndex != -1, gun.eFireType == Weapon.EFireType.Projectile);
        }
    }

    [Fact]
    public void Blasts_at_one_time_are_heard_once_and_sounds_leave_the_games_chance_alone()
    {
        using var range = new FiringRange();
        var manager = Unmuted();
        // Two different records, because the limit on blasts has to hold across objects and not
        // only within one.
        EventSound first = range.Make<Projectile>(1).Object.Get<EventSound>()!,
            second = range.Make<Projectile>(2).Object.Get<EventSound>()!;
        Assert.NotNull(first.GetAudioSource("explode"));
        range.Match.Play(.06f);
        // After .06 s the second blast is still kept silent. After .16 s in all it may be heard.
        Assert.Null(second.GetAudioSource("explode"));
        range.Match.Play(.1f);
        Chance.Game.Seed(5);
        Assert.NotNull(second.GetAudioSource("explode"));
        // If choosing a sound drew from Chance.Game, its next value would be the second of seed 5
        // and not the first.
        Assert.Equal(new RandomStream(5).Value, Chance.Game.Value);

        manager._CutSceneMute = true;
        Assert.Null(range.Gun.Object.Get<EventSound>()!.GetAudioSource2D("fire"));
    }

    [Fact]
    public void Ten_soldiers_firing_side_by_side_are_loud_and_do_not_clip()
    {
        const int Rate = 48000;
        using var match = new LocalMatch();
        match.PauseBots();
        Unmuted();
        Audio.HasDevice = true;
        try
        {
            foreach (var sound in Scene.All<Sound>(true))
                if (sound.Clip != null) sound.Clip.Prepare();
            // Two channels for one step of the match, so each pass mixes exactly the time that has
            // just been played.
            var buffer = new float[(int)(2 * Rate * LocalMatch.Step)];
            var (peak, power, count) = (0f, 0.0, 0);
            // Four times the rate is 192000 samples, or 2 s in two channels.
            for (var patience = System.Diagnostics.Stopwatch.StartNew(); count < 4 * Rate; )
            {
                foreach (var soldier in match.Soldiers) FireBesideMe(soldier);
                match.Frames();
                Array.Clear(buffer);
                Audio.Mixer.Mix(buffer, Rate);
                // Until the clips have their samples, frames run unmeasured. After 60 s of real
                // time it measures anyway, so missing clips cannot hold the loop for ever.
                if (!ShotsAreMade() && patience.Elapsed.TotalSeconds < 60) continue;
                foreach (float sample in buffer)
                    (peak, power, count) = (MathF.Max(peak, MathF.Abs(sample)), power + sample * sample, count + 1);
            }
            // Samples clip at 1, so the peak has to stay below that, and the lower bound rules out
            // silence.
            Assert.InRange(peak, .5f, .96f);
            Assert.InRange(Math.Sqrt(power / count), .05, .4);
        }
        finally { Audio.HasDevice = false; }

        // Lets a gun sound from my own place. The soldier is disabled so that he does not handle
        // his gun meanwhile, and 10 rounds are given again each time so that it does not run
        // empty.
        void FireBesideMe(CharacterHuman soldier)
        {
            var gun = soldier.currentWeapon!;
            soldier.Enabled = false;
            gun.Object.Position = match.Me.position;
            (gun.vFireFrom, gun.vFireDest, gun.iRemainAmmun) = (new(0, 5, 0), new(0, 9, 0), 10);
            gun.StartFire();
        }

        static bool ShotsAreMade() => Assets.Get<SoundClip>("SND_Weapon/AssaultShot")!.Samples != null
            && Assets.Get<SoundClip>("SND_Weapon/AssaultShotFar")!.Samples != null;
    }
}
