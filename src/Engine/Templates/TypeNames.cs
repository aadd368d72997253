using System.Collections.Concurrent;
using System.Reflection;

namespace Tavro.Engine;

/// <summary>Finds component and record classes by the simple names that templates use.</summary>
public static class TypeNames
{
    static readonly ConcurrentDictionary<string, Type> components = new();
    static readonly ConcurrentDictionary<Assembly, bool> known = new();

    static TypeNames() => Know(typeof(TypeNames).Assembly);

    /// <summary>Makes an assembly's components known. Two of one name in the game would be ambiguous and are refused.</summary>
    public static void Know(Assembly assembly)
    {
        if (!known.TryAdd(assembly, true)) return;
        foreach (var type in assembly.GetTypes())
            if (typeof(Component).IsAssignableFrom(type) && type is { IsAbstract: false, IsNested: false, IsGenericTypeDefinition: false }
                && !components.TryAdd(type.Name, type))
                throw new InvalidOperationException($"Two components are called {type.Name}: {type} and {components[type.Name]}.");
    }

    public static Type? Component(string name) => components.GetValueOrDefault(name);

    public static IEnumerable<Type> Components => components.Values;
}
