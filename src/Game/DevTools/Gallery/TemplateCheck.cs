using System.Reflection;

namespace Tavro.DevTools;

/// <summary>Finds the fields that a template leaves empty, though their classes count on them.</summary>
public static class TemplateCheck
{
    /// <summary>What code finds for itself is [Live]; what a template may leave out has a question mark.</summary>
    public static IEnumerable<string> Unbound(string path)
    {
        var nullability = new NullabilityInfoContext();
        return from component in Templates.Current.Get(path).GetAll<Component>(true)
               from field in component.GetType().GetFields()
               where !field.IsDefined(typeof(LiveAttribute)) && field.GetValue(component) is null
                   && nullability.Create(field).ReadState == NullabilityState.NotNull
               select $"{PlaceOf(path, component.GetType())}: {component.GetType().Name}.{field.Name} gets nothing. Which part has the id '{field.Name}'?";
    }

    /// <summary>The line that names this class, in the template itself or in one that it is made of.</summary>
    static string PlaceOf(string path, Type type) =>
        Templates.Current.All.Prepend(path).Select(name => Templates.Current.PlaceOf(name, type.Name))
            .FirstOrDefault(static place => place is not null) ?? path;
}
