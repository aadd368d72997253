using System.Reflection;

namespace Tavro.Engine;

/// <summary>
/// What a widget calls when something happens to it. A template names methods (<c>onClick="#shop.Buy(3)"</c>),
/// code adds actions; a copy keeps the template's part and points it at its own objects.
/// </summary>
public sealed class Signal
{
    readonly List<Action> actions = [];

    public List<SignalTarget> Targets { get; set; } = [];

    public bool IsEmpty => actions.Count == 0 && Targets.Count == 0;

    public void Add(Action action) => actions.Add(action);

    public void Remove(Action action) => actions.Remove(action);

    /// <summary>Replaces everything, the template's targets included.</summary>
    public void Set(Action? action)
    {
        Clear();
        if (action is not null) actions.Add(action);
    }

    public void Clear()
    {
        actions.Clear();
        Targets.Clear();
    }

    public void Invoke()
    {
        foreach (var target in Targets.ToArray()) target.Invoke();
        foreach (var action in actions.ToArray()) Failures.Guard(action);
    }
}

/// <summary>A method of a component in the same template, with the arguments written there.</summary>
public sealed class SignalTarget
{
    /// <summary>A subclass answers for its base's static methods, too.</summary>
    const BindingFlags Callable = BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static | BindingFlags.FlattenHierarchy;

    MethodInfo? method;

    public Component? Component { get; set; }
    public string Method { get; set; } = "";
    public List<string> Arguments { get; set; } = [];

    public void Invoke()
    {
        if (!Component.Alive()) return;
        method ??= Resolve(Component, Method, Arguments)
            ?? throw new InvalidOperationException($"{Component.GetType().Name} has no method {Method} with {Arguments.Count} argument(s).");
        var parameters = method.GetParameters();
        var values = new object?[parameters.Length];
        for (var i = 0; i < values.Length; i++)
            values[i] = i < Arguments.Count ? Values.Read(parameters[i].ParameterType, Arguments[i]) : parameters[i].DefaultValue;
        Failures.Guard(() => method.Invoke(Component, BindingFlags.DoNotWrapExceptions, null, values, null));
    }

    internal static MethodInfo? Resolve(Component component, string name, List<string> arguments) =>
        Array.Find(component.GetType().GetMethods(Callable), method =>
            method.Name == name
            && method.GetParameters().Length >= arguments.Count
            && Array.TrueForAll(method.GetParameters(), parameter => parameter.Position < arguments.Count
                ? Values.IsSimple(parameter.ParameterType)
                : parameter.HasDefaultValue));
}
