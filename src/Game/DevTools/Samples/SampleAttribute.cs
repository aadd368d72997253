using System.Reflection;

namespace Tavro.DevTools;

/// <summary>
/// Marks a static method that the gallery shows under this name, for what needs more than its template. It runs when the sample
/// player is in the main menu and opens its window as a button would; "UI/Name" takes the place of that window's plain opening.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class SampleAttribute(string name) : Attribute
{
    public string Name => name;

    /// <summary>False for a method that goes to a scene by itself, as into a battle.</summary>
    public bool InMenu { get; init; } = true;

    /// <summary>The game's own, and those that components of the developer's build bring.</summary>
    internal static IEnumerable<Exhibit> All =>
        from type in typeof(SampleAttribute).Assembly.GetTypes().Where(static type => type.Namespace == typeof(SampleAttribute).Namespace)
            .Concat(Templates.Current.Overlay is null ? [] : TypeNames.Components)
        from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
        from sample in method.GetCustomAttributes<SampleAttribute>()
        let open = method.CreateDelegate<Action>()
        orderby sample.Name
        select Exhibit.Played(sample.Name, sample.InMenu ? () => SampleMenu.Open(open) : open);
}
