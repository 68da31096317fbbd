/*
 * Tests whatever the data tables refer to. Begin hooks into TableReader, which from then on
 * reports each reference it reads, and the static list collects them; the tables must be read
 * between Begin and Finish. Finish gathers the tables by record type, puts each reference to
 * Problem and then to SkillProblem, and goes on to the scripts of levels and the names in
 * templates. Everything wrong ends in content.Fail with a file and a line, and nothing stops at
 * the first mistake.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Engine;
using Game;

namespace Pack;

/// Looks up whatever the data tables name: records, items, texts, sprites and templates.
public static class TableCheck
{
    const int ChainEnd = 99999;   // the next quest of a chain's last one

    /// <summary>
    /// Value is an int key or a text. To tells where to look: a record type means its table, while
    /// types such as TextId, Bundle or SpriteArt are picked out in Problem one by one.
    /// </summary>
    sealed record Reference(AssetFile File, int Line, ovFactoryItemBase Record, Type To, object Value);

    static readonly List<Reference> references = [];

    public static void Begin()
    {
        // The list is static, so without this a second run would test the references of the first
        // again.
        references.Clear();
        TableReader.Referred = (file, line, record, to, value) => references.Add(new(file, line, record, to, value));
    }

    public static void Finish(ContentTree content)
    {
        // The tests below load assets; were the hook still set, a table read then could add to the
        // list while it is being enumerated, which throws.
        TableReader.Referred = null;
        var tables = new Dictionary<Type, ovFactoryBase>();
        var networkIds = new Dictionary<int, string>();
        foreach (var file in content.Bundles.Values.SelectMany(bundle => bundle.Files))
        {
            var table = file.Path.EndsWith(".table") ? Assets.Get<ovFactoryBase>(file.Name) : null;
            if (table == null) continue;
            // The first table of a kind is the one that references are looked up in; a second is
            // only told.
            if (!tables.TryAdd(table.GetBaseTypeFactory(), table))
                content.Fail(file.Path, 1, $"There is another table of {table.GetBaseTypeFactory().Name}.");
            // Only tables with bIncludeNetPackageBuild compete for ids. When TryAdd fails,
            // networkIds still holds the name of the earlier table, which the message gives.
            if (table.bIncludeNetPackageBuild && !networkIds.TryAdd(table.netPackageID, file.Name))
                content.Fail(file.Path, 1, $"The network id {table.netPackageID} is that of {networkIds[table.netPackageID]}.");
            table.BuildItemDictionary();
        }
        var texts = Texts();
        // SkillProblem is asked only when the reference itself is sound, so one reference gives
        // one message at most.
        foreach (var reference in references)
            if ((Problem(reference, content, tables, texts) ?? SkillProblem(reference, tables)) is { } problem)
                content.Fail(reference.File.Path, reference.Line, problem);
        // A kind of record without a table counts as one that lacks the key.
        CheckScripts(content, (record, key) => tables.GetValueOrDefault(record) is ovFactoryBase table && table.GetItem(key) != null);
        CheckNames(content, tables.GetValueOrDefault(typeof(ovSkillInfo)));
    }

    /// A mistake in a template that others build on is told once.
    static void CheckNames(ContentTree content, ovFactoryBase? skills)
    {
        // The built-in bundle comes first, so a mistake found both there and in a later bundle is
        // placed in the built-in file. The list is made once because both SoundCheck and the loop
        // below go through it.
        var templates = content.Bundles.Values.Prepend(content.BuiltIn).SelectMany(bundle => bundle.Files)
            .Where(file => file.Path.EndsWith(".xml") && Assets.Get<SceneObject>(file.Name) != null)
            .Select(file => (File: file, Root: Assets.Get<SceneObject>(file.Name)!)).ToList();
        var check = new NameCheck(skills, new(templates.Select(template => template.Root)));
        var told = new HashSet<string>();
        foreach (var (file, root) in templates)
        {
            // Told apart by text alone: the same message from ten templates is reported for the
            // first of them.
            foreach (var (place, problem) in check.Problems(root))
                if (told.Add(problem)) content.Fail(file.Path, WhereWritten(place, [file]).Line, problem);
            foreach (string problem in SoundCheck.Lacking(file.Name, root)) content.Fail(file.Path, 1, problem);
        }
    }

    /// A level is the template that is called like its bundle.
    static void CheckScripts(ContentTree content, Func<Type, int, bool> has)
    {
        foreach (var bundle in content.Bundles.Values)
            foreach (var file in bundle.Files.Where(file => file.Name == $"{bundle.Name}/{bundle.Name}"))
                if (Assets.Get<SceneObject>(file.Name) is SceneObject level)
                    foreach (var (place, problem) in ScriptCheck.Problems(level, has))
                    {
                        // The level's own file is searched first, then its whole bundle, since the
                        // object may be written in another template.
                        var (path, line) = WhereWritten(place, bundle.Files.Prepend(file));
                        content.Fail(path, line, $"{place.Name}: {problem}");
                    }
    }

    /// The first line that bears the object's name; for one without a name, that of the object around it.
    static (string Path, int Line) WhereWritten(SceneObject place, IEnumerable<AssetFile> files)
    {
        // The closing quote belongs to the search, so "Door" does not find "Door2". The index
        // counts from 0, the line from 1.
        foreach (var file in files)
            if (Array.FindIndex(file.Text.Split('\n'), line => line.Contains($"<Object name=\"{place.Name}\"")) is >= 0 and var index)
                return (file.Path, index + 1);
        return place.Parent != null ? WhereWritten(place.Parent, files) : (files.First().Path, 1);
    }

    /// A skill must suit whoever carries it: the monster or soldier that names it, or any soldier when it has a name for players.
    static string? SkillProblem(Reference reference, Dictionary<Type, ovFactoryBase> tables) => reference switch
    {
        { Record: ovActorFactoryItemBase carrier, Value: int key }
            when reference.To == typeof(ovSkillInfo) && tables.TryGetValue(reference.To, out var skills) =>
            SkillCheck.Carried(skills.GetItem(key) as ovSkillInfo, $"{carrier.objDirName}/{carrier.objPrefabName}"),
        { Record: ovSkillInfo skill } when reference.To == typeof(TextId) => SkillCheck.Carried(skill, SkillCheck.AnySoldier),
        { Record: ovSkillRange skill, Value: string bundle } when reference.To == typeof(Bundle) => SkillCheck.Templates(skill, bundle),
        _ => null,
    };

    /// <summary>
    /// The ids are the first cell of each row; one that is no number throws. Without the table the
    /// set is empty, and then any reference to a text fails.
    /// </summary>
    static HashSet<int> Texts()
    {
        var table = Assets.Get<PlainText>(LanguageManager.TablePath);
        return table == null ? []
            : [.. XmlRows.Read(table.Text, "Node").Select(row => int.Parse(row[0].Text, CultureInfo.InvariantCulture))];
    }

    /// <summary>
    /// The kinds that are no records must be handled before the lookup in tables, or they would be
    /// told as having no table.
    /// </summary>
    static string? Problem(Reference reference, ContentTree content, Dictionary<Type, ovFactoryBase> tables, HashSet<int> texts)
    {
        var (_, _, record, to, value) = reference;
        string text = value as string ?? "";
        // A number of 0 or less and an empty text refer to nothing: 0 and -1 pass, 7 is looked up.
        if (value is int number ? number <= 0 : text == "") return null;
        // Of a text only what stands before the first comma is the id, so "12,x" asks for 12. What
        // is no number counts as missing.
        if (to == typeof(TextId))
            return int.TryParse(value is int ? value.ToString() : text.Split(',')[0], out int id) && texts.Contains(id)
                ? null : $"There is no text {value}.";
        if (to == typeof(SpriteArt)) return SpriteAtlas.Find(null, text) != null ? null : $"There is no sprite '{text}'.";
        if (to == typeof(Texture)) return Assets.Get<Texture>(text) != null ? null : $"There is no picture '{text}'.";
        if (to == typeof(SkillSound)) return NameCheck.Sound(eSoundCategory.SND_Skill, text);
        if (to == typeof(VoiceSound)) return NameCheck.Sound(eSoundCategory.SND_Voice, text);
        if (to == typeof(Bundle)) return content.Bundles.ContainsKey(text) ? null : $"There is no bundle '{text}'.";
        if (to == typeof(LevelInfo)) return BattleLevel(text);
        if (to == typeof(SceneObject)) return Template(record, text);
        if (!tables.TryGetValue(to, out var table)) return $"There is no table of {to.Name}.";
        // ChainEnd is let through for quests only; in any other table 99999 must exist like any
        // key.
        if (value is int key)
            return key == ChainEnd && to == typeof(ovQuestInfo) || table.GetItem(key) != null ? null : $"There is no {to.Name} {key}.";
        // Reached only by a text for a table, which means an item by its name. The cast throws for
        // other tables, so a new kind of reference by text needs its own line above.
        return ((ovItemInfoFactory)table).GetItemInfo(text) != null ? null : $"There is no item '{text}'.";
    }

    /// <summary>
    /// The level must hold a LevelInfo, and the object that bears it must also have the tag of the
    /// same name; either one alone is told as a problem.
    /// </summary>
    static string? BattleLevel(string name)
    {
        var level = Assets.Get<SceneObject>($"{name}/{name}");
        if (level == null) return $"There is no level '{name}'.";
        var info = level.InChildren<LevelInfo>();
        return info != null && info.Object.Tag == nameof(LevelInfo)
            ? null : $"The level '{name}' has no LevelInfo with the tag \"LevelInfo\".";
    }

    /// The templates that a record names beside its bundle.
    static string? Template(ovFactoryItemBase record, string bundle) => record switch
    {
        ovProjectileInfo projectile => Missing(bundle, projectile.objPrefabName) ?? ProjectileProblem(projectile),
        ovInteractiveInfo prop =>
            Missing(prop.dirExplosionName, prop.explosionPrefabName) ?? Missing(prop.dirHitEffectName, prop.hitEffectPrefabName),
        ovMonsterInfo monster =>
            Missing(bundle, monster.objPrefabName) ?? Missing(bundle, monster.AIControllerPrefabName) ?? MonsterCheck.Problem(monster),
        ovActorFactoryItemBase actor => Missing(bundle, actor.objPrefabName),
        _ => null,
    };

    /// <summary>
    /// NameCheck uses it too. An empty bundle passes whatever the name is; an empty name in a given
    /// bundle is looked up and told.
    /// </summary>
    internal static string? Missing(string bundle, string name) =>
        bundle == "" || Assets.Get<SceneObject>($"{bundle}/{name}") != null
            ? null : $"There is no template '{name}' in the bundle {bundle}.";

    /// It must fly, and its record must have the bundles of its effects loaded.
    static string? ProjectileProblem(ovProjectileInfo record)
    {
        // Template asks Missing first and comes here only when that finds no problem, hence the
        // "!".
        var projectile = Assets.Get<SceneObject>($"{record.objDirName}/{record.objPrefabName}")!.Get<Projectile>();
        if (projectile == null || projectile.eProjectileType == EProjectileType.None) return $"'{record.objPrefabName}' does not fly.";
        (string Bundle, string Name)[] effects =
        [
            (projectile.explosionEffectBundleName, projectile.explosionEffectPrefabName),
            (projectile.trailEffectBundleName, projectile.trailEffectPrefabName),
            (projectile.destroyEffectBundleName, projectile.destroyEffectPrefabName),
            (projectile.warningEffectBundleName, projectile.warningEffectPrefabName),
            (projectile.areaEffectBundleName, projectile.areaEffectPrefabName),
            (projectile.gasEffectBundleName, projectile.gasEffectPrefabName),
        ];
        // Effects without a name are left out. For the others the bundle must be in
        // effectBundlename before the template is looked up, so a bundle not listed there is told
        // even if the effect exists.
        return effects.Where(effect => effect.Name != "")
            .Select(effect => record.effectBundlename.Contains(effect.Bundle) ? Missing(effect.Bundle, effect.Name)
                : $"The effect '{effect.Name}' needs '{effect.Bundle}' in effectBundlename.")
            .FirstOrDefault(problem => problem != null);
    }
}
