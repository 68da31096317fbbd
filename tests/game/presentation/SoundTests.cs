/*
 * Checks that the right clips are heard at the right time, with a started client and sound bundles
 * filled from the content folder. The constructor switches sound and music on and fills four
 * bundles; In then sets up a scene with the component under test, and Heard tells which clips play
 * at more than zero volume. Time passes when client.Frames or client.Until is called, so checks
 * without one between them see the same moment. The test framework makes a new instance for each
 * test, and Dispose fails a test that has left problems in the client.
 */
using System.IO;
using System.Linq;
using System.Reflection;

namespace Game.Tests;

/// The sounds of a scene, with the bundles that the game brings.
public sealed class SoundTests : IDisposable
{
    readonly Client client = new Client().Start();
    /// <summary>
    /// Field initialisers run in the order of the text, so the client is started before the manager
    /// is asked for. Keep this below the client.
    /// </summary>
    readonly SoundManager manager = Core.Presenter.Get<SoundManager>()!;

    public SoundTests()
    {
        var option = Core.Singleton.Get<Option>()!;
        (option.Sound, option.Bgm) = (true, true);
        option.ResetSound();
        // The effects bundle is left out; the test that needs it registers and fills it itself.
        foreach (string bundle in (string[])["SND_UI", "SND_BGM", "SND_Ambience", "SND_Object"])
        {
            var bundles = Core.Presenter.Get<ResourceManager>()!.BundleManager;
            // Registered before it is fetched, since the next line counts on finding it by that
            // name.
            bundles.RegistBundle(bundle, new(bundle));
            bundles.GetAssetBundle(bundle)!.Fill(Bundle.FromFolder(bundle, Path.Combine(Client.Content, "Sounds", bundle)));
        }
    }

    public void Dispose()
    {
        // A problem that the client noted fails the test even if its own checks passed. A test
        // that provokes one on purpose has to remove it first.
        Assert.Empty(client.Problems);
        client.Dispose();
    }

    /// <summary>
    /// Makes a scene presenter the current one and then adds the component to the same object, so
    /// the scene is already known when the component starts. Names other than LobbyScene give an
    /// InGameScene object.
    /// </summary>
    static T In<T>(string scene) where T : Component
    {
        BaseScene presenter = scene == "LobbyScene" ? new SceneObject(scene).Add<LobbyScene>() : new SceneObject(scene).Add<InGameScene>();
        presenter.Enabled = false;      // its name is enough
        Core.SetCurrentScenePresenter(presenter);
        return presenter.Object.Add<T>();
    }

    // The sounds that are heard now, by their clips.
    static string Heard(eSoundCategory category)
    {
        // A sound that plays at volume 0 counts as silent. Folders are cut off, so SND_Object/Rain
        // becomes Rain, and two sounds at once would give both names with a space between.
        var heard = new List<string>();
        foreach (var sound in Core.Presenter.Get<SoundManager>()!.Node(category)!.AllInChildren<Sound>())
            if (sound.Playing && sound.Volume > 0) heard.Add(Path.GetFileName(sound.Clip!.Name));
        return string.Join(" ", heard);
    }

    // The build looks a tag up only in the templates that it meets.
    [Fact]
    public void The_templates_that_should_list_the_games_tags_exist() => Assert.All(
        typeof(Cue).GetFields().Concat(typeof(SoundTag).GetFields()).SelectMany(tag => tag.GetCustomAttribute<ListedIn>()?.Templates ?? []),
        name => Assert.True(Assets.Get<SceneObject>(name) != null, name));

    [Fact]
    public void An_announcer_does_not_talk_over_another()
    {
        var cues = In<UISound>("InGameScene");
        cues.Play("GoVoice", UISound.Trigger.Custom);
        client.Frames(25);
        cues.Play("GunSkill", UISound.Trigger.Custom);          // as much later as the first has spoken
        client.Frames(20);
        // A cue that waits its turn may already count as playing, so what tells is whether any of
        // it has been spoken. It is still silent 20 frames after it was asked for, and must have
        // begun 10 frames later.
        Assert.False(cues.IsPlayingUItag("GunSkill", out float spoken) && spoken > 0);
        client.Frames(10);
        Assert.True(cues.IsPlayingUItag("GunSkill", out spoken) && spoken > 0);
        // Long enough for both to end, so the next part starts from silence.
        client.Frames(150);
        cues.Play("GunSkill", UISound.Trigger.Custom);
        // Asked for while GunSkill has just begun, GoVoice is turned down the first time and taken
        // the second.
        cues.Play("GoVoice", UISound.Trigger.Custom);
        Assert.False(cues.IsPlayingUItag("GoVoice", out _));
        cues.Play("GoVoice", UISound.Trigger.Custom);
        Assert.True(cues.IsPlayingUItag("GoVoice", out _));
        cues.Stop("GoVoice");
        // Stopping one cue must leave the other alone: the clip still heard is that of GunSkill.
        Assert.Equal("SkillReady", Heard(eSoundCategory.SND_UI));
    }

    [Fact]
    public void A_machine_that_ran_before_the_sounds_came_is_heard_follows_its_object_and_obeys_the_switches()
    {
        // Created inactive so that the tag is set before the component wakes; it then runs before
        // the sounds are loaded, which is the case under test.
        var machine = new SceneObject("Machine") { Active = false };
        machine.Add<ObjectSound>().PlayTag = "Generator";
        machine.Active = true;
        manager.ObjectSoundMgr!.Load();
        client.Until(() => Heard(eSoundCategory.SND_Object) == "Generator");
        machine.Position = new(3, 0, 4);
        foreach (bool on in (bool[])[false, true])
        {
            // Off must silence the loop, and on must bring it back without the machine being
            // started again.
            manager.OnEffectSound(on);
            client.Frames(2);
            Assert.Equal(on ? "Generator" : "", Heard(eSoundCategory.SND_Object));
        }
        // The machine was moved after its sound began, so equal places show that the sound went
        // with it.
        Assert.Equal(machine.Position, Scene.All<Sound>().Find(sound => sound.Playing)!.Object.Position);
        machine.Destroy();
        client.Frames(2);
        Assert.Equal("", Heard(eSoundCategory.SND_Object));

        // No frame passes between these four. The Door straight after a Door is refused, while
        // Debris gets a sound, and so does the Door that follows it.
        Assert.Equal([true, false, true, true],
            Array.ConvertAll(["Door", "Door", "Debris", "Door"], tag => manager.ObjectSoundMgr.Play(tag, default, out _) != null));
    }

    [Theory, InlineData(false, ""), InlineData(true, "Rain")]
    public void A_scenes_loop_is_replaced_when_played_again_and_stops_unless_it_is_the_music(bool asMusic, string afterStop)
    {
        var sound = In<CutSceneSound>("InGameScene");
        var template = new SceneObject("Loop");
        template.Add<Sound>().Clip = Assets.Get<SoundClip>("SND_Object/Rain");
        sound.sndInfo = new() { Category = eSoundCategory.SND_Object, Prefabs = template, loop = true };
        // Plays it twice, the second time as music in one of the cases. A second loop on top of
        // the first would be heard as Rain Rain.
        foreach (bool music in (bool[])[false, asMusic])
        {
            sound.PlaySound(music);
            client.Frames(5);
            Assert.Equal("Rain", Heard(eSoundCategory.SND_Object));
        }
        sound.StopCutsceneSound();
        // As music it plays on after the stop and is the manager's music source; otherwise the
        // stop silences it and it is not.
        Assert.Equal((afterStop, asMusic), (Heard(eSoundCategory.SND_Object), manager.GetBGMSource() == sound._audioSource));
    }

    [Fact]
    public void Only_the_next_bomb_beeps_once_a_second()
    {
        var cues = In<UISound>("InGameScene");
        // Stops the seven counts first, so what is heard afterwards comes from this one call.
        string Beep(string actor, float time)
        {
            foreach (string tag in (string[])["0", "1", "2", "3", "4", "5", "6"]) cues.Stop("Bombdrop_Count_0" + tag);
            cues.SetBombTimer(actor, time);
            return Heard(eSoundCategory.SND_UI);
        }
        Assert.Equal("BombCount6", Beep("1", 7.9f));
        // 7.9 and 7.2 lie in the same whole second, so the second call is silent; 6.8 lies in the
        // next one and beeps again.
        Assert.Equal("", Beep("1", 7.2f));
        Assert.Equal("BombCount6", Beep("1", 6.8f));
        // Bomb 2 has 9 seconds left and bomb 1 has 6.8, so bomb 2 must keep quiet. Once bomb 1 has
        // come to 0, bomb 2 beeps at 8.
        Assert.Equal("", Beep("2", 9));
        Assert.Equal("BombCount0", Beep("1", .4f));
        Assert.Equal("", Beep("1", 0));
        Assert.Equal("BombCount6", Beep("2", 8));
    }

    [Fact]
    public void A_new_danger_in_an_act_sounds_the_warning()
    {
        var cues = In<UISound>("InGameScene");
        var level = new SceneObject("Level").Add<LevelInfo>();
        level.ActName = "Training Depot";
        cues.TrigerWarning("Greeting");
        Assert.Equal("", Heard(eSoundCategory.SND_UI));
        // The number in brackets must not keep the name from being known as a danger; Greeting
        // above is none and stays silent.
        cues.TrigerWarning("Mines (2)");
        Assert.Equal("Warning", Heard(eSoundCategory.SND_UI));
        // Without this the warning just played would still be heard at the last check.
        cues.Stop("Warning");
        level.ActName = "Training";
        cues.TrigerWarning("Mines");
        Assert.Equal("", Heard(eSoundCategory.SND_UI));
    }

    [Fact]
    public void Music_plays_when_it_has_come_and_follows_its_switch()
    {
        var music = In<BGMSound>("LobbyScene");
        music.Play();
        // The music is not expected at once: it is given two frames to come before it is looked
        // for.
        client.Frames(2);
        Assert.Equal("Lobby", Heard(eSoundCategory.SND_BGM));
        var option = Core.Singleton.Get<Option>()!;
        option.SaveBGM(false);
        client.Frames(2);
        Assert.Equal("", Heard(eSoundCategory.SND_BGM));
        option.SaveBGM(true);
        client.Frames(2);
        Assert.Equal("Lobby", Heard(eSoundCategory.SND_BGM));
        manager.SoundPause();
        client.Frames(2);
        Assert.Equal(0, music.Volume);

        manager.SceneUsedCleanup();
        Assert.Null(manager.GetBGMSource());
        // Two frames without a music source: whatever problem they bring is caught in Dispose.
        client.Frames(2);
    }

    [Fact]
    public void An_acts_music_obeys_its_switch_and_gives_way_only_to_an_earlier_one()
    {
        // Starts a looping sound and makes it the manager's current music; the tests below rely on
        // the order in which these are set.
        Sound Begin()
        {
            var music = new SceneObject().Add<Sound>();
            (music.Clip, music.Loop) = (Assets.Get<SoundClip>("SND_Object/Rain"), true);
            music.Play();
            manager.SetCurrentBGM(music);
            return music;
        }
        var first = Begin();
        // There is no earlier music to go back to yet, so the first must play on.
        manager.ResetResurrectionBGM();
        Assert.True(first.Playing);
        var option = Core.Singleton.Get<Option>()!;
        option.SaveBGM(false);
        // No frame runs in between, so the switch has to act on the volume at once.
        Assert.Equal(0, first.Volume);
        option.SaveBGM(true);
        Assert.Equal(1, first.Volume);

        first.Stop();
        var second = Begin();
        // Now there is an earlier one: it starts again although it was stopped, and the second
        // falls silent.
        manager.ResetResurrectionBGM();
        Assert.Equal((true, false), (first.Playing, second.Playing));
    }

    [Fact]
    public void A_level_sounds_like_itself_and_less_so_indoors()
    {
        // The act's name is in place before the ambience is created, so it can choose its loop by
        // it.
        new SceneObject("Level").Add<LevelInfo>().ActName = "Chapter5 Act6";
        var ambience = In<AmbienceSound>("InGameScene");
        client.Frames();
        Assert.Equal("Night", Heard(eSoundCategory.SND_Ambience));
        var loop = manager.Node(eSoundCategory.SND_Ambience)!.InChildren<Sound>()!;
        float outside = loop.Volume;
        ambience.SetFadeInAmbienceVolume(1, .5f);
        client.Frames(25);
        // Measured against the volume outside, as the loop need not start at 1. Halfway from 1 to
        // .5 is .75, reached after 25 frames; 30 more take it past the end, where it must stay at
        // .5.
        Assert.Equal(.75f, loop.Volume / outside, .02f);
        client.Frames(30);
        Assert.Equal(.5f, loop.Volume / outside, .001f);
        manager.OnEffectSound(false);
        client.Frames();
        // The switch for effects silences the ambience and the click of the buttons too.
        Assert.Equal((0, 0), (loop.Volume, ClickSound.Loudness));
    }

    [Fact]
    public void An_actors_channel_plays_one_clip_at_a_time_and_stops_only_for_that_one()
    {
        const ActorSound.ActorSoundChannel walk = ActorSound.ActorSoundChannel.Walk, state = ActorSound.ActorSoundChannel.State;
        SoundClip rain = Assets.Get<SoundClip>("SND_Object/Rain")!, hum = Assets.Get<SoundClip>("SND_Object/Generator")!;
        var actor = new SceneObject("Actor").Add<ActorSound>();
        actor.Sounds = [new() { Tag = "Step", channel = walk, Loop = true, clips = [rain] }];
        client.Frames();
        actor.PlaySoundQZ(walk, hum, true);
        actor.PlaySoundQZ(state, hum, true);
        // Step belongs to the walk channel, so rain replaces the hum there while the state channel
        // keeps its own. The unknown tag on the next line must change nothing.
        actor.PlaySoundQZ("Step", 0);
        actor.PlaySoundQZ("Unknown", 0);
        Assert.Equal([rain, hum], Playing());
        // Walk now plays rain, so a stop that names the hum has no effect; the null below stops
        // whatever the state channel plays.
        actor.StopSoundQZ(walk, hum);
        actor.StopSoundQZ(state, null);
        Assert.Equal([rain], Playing());

        List<SoundClip?> Playing() => actor.Object.GetAll<Sound>().FindAll(sound => sound.Playing).ConvertAll(sound => sound.Clip);
    }

    [Fact]
    public void An_animations_sounds_are_kept_ready_by_state_up_to_the_first_that_is_missing()
    {
        var sounds = new SceneObject("Door").Add<AnimationSound>();
        // The middle one has no sound to be found. The list is read up to there, so the alarm
        // after it is not made ready either.
        List<SceneObject> templates = [new("SND_Door"), new("SND_Nothing"), new("SND_Alarm")];
        sounds._category = eSoundCategory.SND_Object;
        sounds._layers = [new() { Name = "Base", States = [new() { Name = "Open", Loop = true, MaxDistance = 7, Prefabs = templates }] }];
        Assert.False(sounds.Enabled);
        sounds.Generate();
        // The key is the hash of layer and state joined by a dot. The state gives the sound its
        // loop and distance, and it waits without playing.
        var ready = Assert.Single(sounds._nameHashes[Animator.Hash("Base.Open")].Sounds);
        Assert.Equal((true, true, 7, false), (sounds.Enabled, ready.Loop, ready.MaxDistance, ready.Playing));
        // The missing template is noted as a problem, which is expected here and would otherwise
        // fail the test in Dispose.
        client.Problems.RemoveAll(problem => problem.Contains("SND_Nothing"));
    }

    [Fact]
    public void Hidden_buttons_get_the_bundles_click_too()
    {
        var click = Placed.Create("""<Object name="OK" active="false"><Button /><ClickSound /></Object>""").At<ClickSound>("OK");
        // The button is inactive and its click has no clip yet, so a search that passes over
        // inactive objects would leave it silent.
        manager.AddUIButtonClickSound();
        Assert.True(click.Clip != null);
    }

    [Theory]
    [InlineData("""<Particles /><EffectSound _prefabs="@" />""", true)]
    [InlineData("""<Particles /><EffectSound />""", false), InlineData("""<EffectSound _prefabs="@" />""", false)]
    public void Only_particles_that_name_a_sound_ask_for_the_effects_bundle(string parts, bool asks)
    {
        var bundles = Core.Presenter.Get<ResourceManager>()!.BundleManager;
        bundles.RegistBundle("SND_Effect", new("SND_Effect"));
        bundles.GetAssetBundle("SND_Effect")!.Fill(Bundle.FromFolder("SND_Effect", Path.Combine(Client.Content, "Sounds", "SND_Effect")));
        var effect = Placed.Create(parts).Get<EffectSound>()!;
        client.Frames(3);
        // The manager finds the component by its id if it has asked for the bundle. That takes
        // both the particles and a named sound; with either one missing the lookup must not give
        // it.
        Assert.Equal(asks, manager.GetSoundPresenter(eSoundCategory.SND_Effect, effect.Id) == effect);
    }
}
