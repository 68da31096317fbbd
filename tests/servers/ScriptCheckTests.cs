/*
 * Checks that ContentCheck reports script mistakes at the right file and line. Each test writes a
 * small content tree with Write, in which sound entries stand beside faulty ones, then compares
 * the full result of Errors with the expected messages. A sound entry that is reported therefore
 * fails a test just as a missed mistake does. Line numbers count within the written texts, so
 * adding a line there moves the expectations.
 */
using System.IO;
using System.Linq;
using Pack;

namespace Servers.Tests;

public sealed class ScriptCheckTests : IDisposable
{
    readonly string root = Directory.CreateTempSubdirectory("scripts").FullName;

    public void Dispose()
    {
        // The check leaves state in statics, which must not reach the next test.
        Statics.Reset();
        Directory.Delete(root, recursive: true);
    }

    [Fact]
    public void The_build_names_the_line_of_whatever_would_fail_silently_in_a_script()
    {
        // Dialog 1 is the only one, so Hello with number 1 passes and Talk with number 2 is
        // reported.
        Write("Scripts/Factories/Dialogs.table", "table ovDialogFactory\niFactoryIndex\n1");
        Write("Scripts/Factories/Monsters.table", "table ovMonsterInfoFactory\niFactoryIndex\n1");
        // The "@." values are filled in by the object that uses the template, so each use in
        // Yard.xml becomes a trigger of its own.
        Write("Maps/Yard/Trigger.xml", """
            <Object><TriggerMark /><GameTrigger /><Open send="@.send" to="@.to" number="@.number" /></Object>
            """);
        Write("Maps/Yard/Waves.xml", """
            <Object>
              <Object name="Known"><SpawnMark monster="1" /></Object>
              <Object name="Unknown"><SpawnMark monster="2" /></Object>
            </Object>
            """);
        Write("Maps/Yard/Yard.xml", """
            <Object name="Yard">
              <Object name="Operator"><DialogControl /></Object>
              <Object name="Director">
                <CutSceneControl sequenceCtrl="@Scene" />
                <Object name="Scene">
                  <Sequence length="30" /><Timeline /><SequenceControl sequence="@" />
                  <PauseControl from="5" /><PauseControl from="10" another="true" />
                  <PauseControl from="15" />
                  <MainCameraOff from="31" /><ThunderControl />
                </Object>
              </Object>
              <Object name="Hello" use="Trigger" to="@/Operator" number="1" />
              <Object name="Talk" use="Trigger" to="@/Operator" number="2" />
              <Object name="Play" use="Trigger" to="@/Director" send="CutScenePlay" number="1" />
              <Object name="Back" use="Trigger" to="@/Director" send="ActionControl" number="101" />
              <Object name="Warp" use="Trigger" to="@/Director" send="CoverNodeWarp" />
              <Object name="GameItemBox" use="Trigger" />
              <Object use="Waves" />
            </Object>
            """);
        Assert.Equal(
            [
                "Waves.xml(3): Unknown: There is no ovMonsterInfo 2.",
                "Yard.xml(5): Scene: MainCameraOff begins at 31, after the end at 30.",
                "Yard.xml(5): Scene: ThunderControl needs a Timeline whose target has a Weather.",
                "Yard.xml(8): This PauseControl would change an earlier one of its object. For a second one write another=\"true\".",
                "Yard.xml(13): Talk: There is no dialog 2.",
                "Yard.xml(14): Play: There is no cut scene 1.",
                "Yard.xml(15): Back: Its actor must be a way point.",
                "Yard.xml(16): Warp: Its actor must be a WarpGroupInfo.",
                "Yard.xml(17): GameItemBox: Messages name it by its actor id: put it below the LevelPlan.",
            ],
            Errors());
    }

    [Fact]
    public void The_build_names_the_effects_sounds_and_skills_that_a_component_names_in_vain()
    {
        // Rage, with index 1, is the only skill: "Calm" and index 2 are reported, while the 0 in
        // SkillIndices passes.
        Write("Scripts/Factories/Skills.table", "table ovSkillInfoFactory\nrecord ovSkillBuff\niFactoryIndex | SkillName\n1 | Rage");
        Write("Effects/FX_Shots/Flash.xml", "<Object />");
        Write("Sounds/SND_Weapon/Bang.xml", "<Object />");
        // A list with semicolons is checked name by name: of "Bang; Boom" only Boom is missing.
        // Flash and Rage exist and must stay unmentioned.
        Write("Weapons/WP_Gun/Parts.xml", """
            <Object>
              <Object name="Gun"><Weapon dirName="FX_Shots" muzzleFlashPrefabName="Flash" enemyBulletPrefabName="Tracer" /></Object>
              <Object name="Loud"><EventSound><_events><Event Category="SND_Weapon" PrefabName="Bang; Boom" /></_events></EventSound></Object>
              <Object name="Engine"><ObjectSound PlayTag="Hum" /></Object>
              <Object name="Knob"><UISoundPlay PlayTag="Ping" /></Object>
              <Object name="Orders">
                <LevelAction><SkillCommands><Order skillName="Rage" /><Order skillName="Calm" /></SkillCommands></LevelAction>
              </Object>
              <Object name="Tester"><OnlineUserDev><DevPlayers><Tester SkillIndices="1; 2; 0" /></DevPlayers></OnlineUserDev></Object>
            </Object>
            """);
        Assert.Equal(
            [
                "Parts.xml(2): There is no template 'Tracer' in the bundle FX_Shots.",
                "Parts.xml(3): There is no sound 'Boom' in SND_Weapon.",
                "Parts.xml(4): There is no object sound 'Hum'.",
                "Parts.xml(5): No scene has the cue 'Ping'.",
                "Parts.xml(6): No skill is called 'Calm'.",
                "Parts.xml(9): There is no ovSkillInfo 2.",
            ],
            Errors());
    }

    [Fact]
    public void The_build_names_the_tags_that_find_no_sound_and_the_sounds_that_nothing_plays()
    {
        // Only Bang_1 exists. The Weapon that lists it is expected to have Bang_2DS as well; Toy
        // lists the same sound without a Weapon and draws no such message.
        Write("Sounds/SND_Weapon/Bang_1.xml", "<Object />");
        // "fire" is a tag that gets played; "fier" is the misspelling that nothing plays.
        Write("Weapons/WP_Gun/Gun.xml", $"<Object><Weapon />{Sounds("fire", "fier")}</Object>");
        // Has no EventSound at all, and is reported because the game itself plays "open" on it.
        Write("Effects/IT_Boxes/HelpBox.xml", "<Object />");
        // Toy lists Whirr but not Squeak, so only the second event is reported.
        Write("Characters/MN_Toy/Wind.clip", "length 1\nevent 0 OnSoundEvent Whirr\nevent .5 OnSoundEvent Squeak");
        // An event added by the animator counts like one in the clip, so Ping is missed in Toy
        // too.
        Write("Characters/MN_Toy/Spring.animator", "layer Base\nstate Go Wind\nevent Go .5 OnSoundEvent Ping");
        Write("Characters/MN_Toy/Toy.xml", $"""<Object name="Toy"><Animator graph="Spring" /><CharacterBot />{Sounds("Whirr")}</Object>""");
        Assert.Equal(
            [
                "Gun.xml(1): There is no sound 'Bang_2DS' in SND_Weapon.",
                "Gun.xml(1): Neither the game nor a clip plays 'fier'.",
                "HelpBox.xml(1): The game plays 'open', which IT_Boxes/HelpBox does not list.",
                "Toy.xml(1): A clip of 'Toy' plays 'Squeak', which its EventSound does not list.",
                "Toy.xml(1): A clip of 'Toy' plays 'Ping', which its EventSound does not list.",
            ],
            Errors());

        // Gives one event for each tag, all with the same sound, so that the tags alone make the
        // difference.
        static string Sounds(params string[] tags) => "<EventSound><_events>"
            + string.Concat(tags.Select(tag => $"""<Event Tag="{tag}" Category="SND_Weapon" PrefabName="Bang_1" />"""))
            + "</_events></EventSound>";
    }

    HashSet<string> Errors()
    {
        var content = new ContentTree(root);
        ContentCheck.Run(content);
        // Cuts the two leading folders and the marker: "Maps/Yard/Yard.xml(13): error CONTENT:
        // Talk: ..." becomes "Yard.xml(13): Talk: ...". Splitting into three parts at most keeps
        // slashes inside a message, as in IT_Boxes/HelpBox. In a set, equal messages count once.
        return [.. content.Errors.Select(error => Path.GetRelativePath(root, error).Split('/', 3)[^1].Replace(" error CONTENT:", ""))];
    }

    /// <summary>
    /// A file that could not be written fails here, not later as a puzzling list of errors.
    /// </summary>
    void Write(string file, string text) => Assert.True(Files.Write(Path.Combine(root, file), text));
}
