/*
 * Writes small content trees into a temporary folder and compares all errors that ContentCheck.Run
 * leaves in ContentTree.Errors with an exact list. The tables mix sound rows with rows that name
 * something missing, so a false alarm fails a test just as a missed error does. Errors loads the
 * tree, joins the texts, runs the check and strips the folders from the messages.
 */
using System.IO;
using System.Linq;
using Pack;

namespace Servers.Tests;

public sealed class TableReferenceTests : IDisposable
{
    readonly string root = Directory.CreateTempSubdirectory("tables").FullName;

    public void Dispose()
    {
        Statics.Reset();
        Directory.Delete(root, recursive: true);
    }

    [Fact]
    public void The_build_tells_of_whatever_a_table_names_in_vain()
    {
        // The only text written is 7, so row 501 of ItemInfo passes and the 8,1 of row 502 does
        // not.
        Write("BuiltIn/ETC/Texts/Some.tsv", "7\t가\ta\ta\ta\ta");
        Write("Weapons/WP_Good/Gun.xml", "<Object/>");
        Write("Scripts/Factories/ItemInfo.table", """
            table ovItemInfoFactory network 5
            iFactoryIndex | itemcode | strRepresentNameLanguageTable | itemimage
            501           | AR00501  | 7                             | Thing/Kestrel
            502           | AR00502  | 8,1                           | Thing/Nonsense
            """);
        // Row 501 is sound: -1 for the projectile and 0 for the skill raise no error. Row 502
        // names a missing item and template but a projectile that exists. Row 503 fails on the
        // bundle, the projectile and the skill, whose whole table is absent.
        Write("Scripts/Factories/WeaponInfo.table", """
            table ovWeaponInfoFactory network 5
            iFactoryIndex | ItemCode | objDirName | objPrefabName | iProjectileIndex | gunSkillInfo.skillFactoryIndex
            501           | AR00501  | WP_Good    | Gun           | -1               | 0
            502           | AR00599  | WP_Good    | Bow           | 1                | 0
            503           | AR00501  | WP_Later   | Gun           | 2                | 1001
            """);
        Write("Scripts/Factories/ProjectileInfo.table", """
            table ovProjectileInfoFactory
            iFactoryIndex | effectBundlename
            1             | FX_Later
            """);
        Assert.Equal(
            [
                "ItemInfo.table(4): error CONTENT: There is no sprite 'Thing/Nonsense'.",
                "ItemInfo.table(4): error CONTENT: There is no text 8,1.",
                "ProjectileInfo.table(3): error CONTENT: There is no bundle 'FX_Later'.",
                "WeaponInfo.table(1): error CONTENT: The network id 5 is that of Factories/ItemInfo.",
                "WeaponInfo.table(4): error CONTENT: There is no item 'AR00599'.",
                "WeaponInfo.table(4): error CONTENT: There is no template 'Bow' in the bundle WP_Good.",
                "WeaponInfo.table(5): error CONTENT: There is no ovProjectileInfo 2.",
                "WeaponInfo.table(5): error CONTENT: There is no table of ovSkillInfo.",
                "WeaponInfo.table(5): error CONTENT: There is no template 'Gun' in the bundle WP_Later.",
            ],
            Errors());
    }

    [Fact]
    public void The_build_tells_of_a_monster_that_lacks_a_template_a_skill_or_an_event_of_its_clips()
    {
        Write("Characters/MN_Some/Body.xml", "<Object><CharacterBot /></Object>");
        Write("Characters/MN_Some/Brain.xml", "<Object><GeneralBotAIController /></Object>");
        Write("Scripts/Factories/SkillInfo.table", """
            table ovSkillInfoFactory
            record ovSkillThrow
            iFactoryIndex | ThrowEvent.eventName
            1             | LetGo
            """);
        // Row 1 is sound, row 2 lacks its controller's template and row 3 its skill. Row 4 names a
        // skill that exists, but the skill waits for LetGo and Body has no clip that could tell
        // it.
        Write("Scripts/Factories/MonsterInfo.table", """
            table ovMonsterInfoFactory
            iFactoryIndex | objDirName | objPrefabName | AIControllerPrefabName | SkillIndices
            1             | MN_Some    | Body          | Brain                  |
            2             | MN_Some    | Body          | Mind                   |
            3             | MN_Some    | Body          | Brain                  | 2
            4             | MN_Some    | Body          | Brain                  | 1
            """);
        Assert.Equal(
            [
                "MonsterInfo.table(4): error CONTENT: There is no template 'Mind' in the bundle MN_Some.",
                "MonsterInfo.table(5): error CONTENT: There is no ovSkillInfo 2.",
                "MonsterInfo.table(6): error CONTENT: The skill 1 waits for the event 'LetGo', which no clip of MN_Some/Body tells.",
            ],
            Errors());
    }

    // Without their folders.
    IEnumerable<string> Errors()
    {
        var content = new ContentTree(root);
        TextTable.Join(content);
        ContentCheck.Run(content);
        // Searches backwards from the first bracket, so that only the path is cut and a slash in
        // the message, as in 'Thing/Nonsense', stays. Without a separator the search gives -1, and
        // the whole message is kept.
        return content.Errors.Select(error => error[(error.LastIndexOf(Path.DirectorySeparatorChar, error.IndexOf('(')) + 1)..]);
    }

    void Write(string file, string text) => Assert.True(Files.Write(Path.Combine(root, file), text));
}
