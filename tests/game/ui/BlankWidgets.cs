using System.Reflection;

namespace Game.Tests;

/// For a screen that a test makes without its template.
public static class BlankWidgets
{
    /// For one that uses its widgets as soon as it is created.
    public static T Screen<T>() where T : Component, new()
    {
        var screen = new SceneObject(typeof(T).Name) { Active = false }.Add<T>().WithBlankWidgets();
        screen.Object.Active = true;
        return screen;
    }

    /// Gives it a blank one of every widget that it relies on.
    public static T WithBlankWidgets<T>(this T screen) where T : Component
    {
        var marks = new NullabilityInfoContext();
        foreach (var field in DataType.Of(screen.GetType()).Fields)
        {
            bool isWidget = field.Type == typeof(SceneObject) || field.Type.IsSubclassOf(typeof(Component));
            if (!isWidget || field.Info.GetValue(screen) != null || marks.Create(field.Info).ReadState != NullabilityState.NotNull)
                continue;
            var blank = new SceneObject(field.Name, screen.Object) { Active = false };
            field.Info.SetValue(screen, field.Type == typeof(SceneObject) ? blank : blank.Add(field.Type).WithBlankWidgets());
        }
        return screen;
    }
}
