using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using Engine;
using Game;

namespace Pack;

/// Code and clips ask for sounds by tags, and a tag that finds none is merely silent. So the build holds both sides together.
public sealed class SoundCheck(IEnumerable<SceneObject> templates)
{
    static readonly (string Tag, string[] Templates)[] cues = TagsOf(typeof(Cue)), ofActors = TagsOf(typeof(SoundTag));

    // Bodies share their lists of sounds, so any body's clip counts.
    readonly HashSet<string> asked =
    [
        .. ofActors.Select(known => known.Tag),
        .. templates.SelectMany(template => template.AllInChildren<Animator>()).SelectMany(ToldBy),
    ];

    /// What code expects of the template with this name.
    public static IEnumerable<string> Lacking(string name, SceneObject template) =>
        from known in cues.Concat(ofActors)
        where known.Templates.Contains(name) && !Lists(template, known.Tag)
        select $"The game plays '{known.Tag}', which {name} does not list.";

    public IEnumerable<string?> Of(Component part) => part switch
    {
        GameCharacter body => ToldBy(body.Object.InChildren<Animator>()).Select(tag => Unheard(body.Object, tag)),
        Weapon gun when gun.Object.Get<EventSound>() is EventSound sounds => sounds._events.Select(LackingTwin),
        EventSound sounds => sounds._events.Where(sound => sound.Tag != "" && !asked.Contains(sound.Tag))
            .Select(sound => $"Neither the game nor a clip plays '{sound.Tag}'."),
        _ => [],
    };

    static string? Unheard(SceneObject body, string tag)
    {
        if (body.Get<EventSound>() is not EventSound sounds || sounds.GetEventCase(tag) is not { } sound)
            return $"A clip of '{body.Name}' plays '{tag}', which its EventSound does not list.";
        return body.Tag == "Player" ? LackingTwin(sound) : null;
    }

    /// Of his own soldier and weapon the player hears only the twins.
    static string? LackingTwin(EventSound.EventCase sound) => sound.PrefabName
        .Select(name => EventSound.OwnTwin(sound.Tag, name) is { } twin ? NameCheck.Sound(sound.Category, twin) : null)
        .FirstOrDefault(problem => problem != null);

    static IEnumerable<string> ToldBy(Animator? animator) => animator == null || animator.Graph == null ? []
        : animator.Graph.Events.Where(told => told.Operation == nameof(GameCharacter.OnSoundEvent)).Select(told => $"{told.Value}");

    static bool Lists(SceneObject template, string tag) =>
        template.Get<UISound>() is UISound cueList && cueList.Has(tag)
        || template.Get<EventSound>() is EventSound sounds && sounds.GetEventCase(tag) != null;

    static (string, string[])[] TagsOf(Type names) =>
    [
        .. from constant in names.GetFields()
           let listed = constant.GetCustomAttribute<ListedIn>()
           where listed != null
           from tag in constant.GetValue(null) as string[] ?? [$"{constant.GetValue(null)}"]
           select (tag, listed.Templates),
    ];
}
