using System.Collections;
using System.Xml;
using System.Xml.Linq;

namespace Tavro.Engine;

/// <summary>A member of an inner part that users of a template set by a name of the template's own. With a list, of the entry of that name in it.</summary>
readonly record struct Exposed(string Part, string Component, string Member, string List = "", string Entry = "");

/// <summary>
/// Builds a sleeping tree from its text. An element is an object; its name is its first component, or a template of
/// the folder "Parts" that it begins as. A lower-case element is a field too large for an attribute. References are
/// settled when the whole tree stands.
/// </summary>
sealed partial class TemplateReader(Templates templates, string path)
{
    readonly Dictionary<string, SceneObject> places = new();
    readonly List<Action> later = [];
    readonly List<Component> made = [];

    /// <summary>The root of a template that is another one with additions: a class added to it finds that one's parts by their names, too.</summary>
    SceneObject? extended;

    public Dictionary<string, Exposed> Exposed { get; } = new(StringComparer.OrdinalIgnoreCase);

    public SceneObject Read(XElement root)
    {
        var tree = ReadObject(root);
        if (root.Name == "Use") extended = tree;
        made.ForEach(BindByName);
        foreach (var settle in later) settle();
        return tree;
    }

    /// <summary>A field gets the part whose id is its name, on or below its own object. What the text says outright comes later and wins.</summary>
    void BindByName(Component component)
    {
        foreach (var member in Members.Of(component.GetType()))
        {
            if (!member.IsField || !Members.IsReference(member.Type)) continue;
            if ((places.GetValueOrDefault(member.Name) ?? (component.Object == extended ? extended.Find(member.Name) : null)) is not { } part) continue;
            var above = part;
            while (above is not null && above != component.Object) above = above.Parent;
            if (above is null) continue;
            member.Set(component, member.Type == typeof(SceneObject) ? part : part.Components.FirstOrDefault(member.Type.IsInstanceOfType));
        }
    }

    SceneObject ReadObject(XElement element)
    {
        var tag = element.Name.LocalName;
        var used = UsedBy(tag, element);
        var thing = used is null ? new SceneObject() : CopyOf(used, element);
        var main = used is null ? null : thing.Components.FirstOrDefault();
        if (used is null && tag != "Object") thing.Add(main = Make(tag, element));
        if (used is not null && element.Parent is null) Inherit(used);
        thing.Name = (string?)element.Attribute("name") ?? (string?)element.Attribute("id")
            ?? (element.Parent is null ? Path.GetFileName(path) : used is null ? tag : thing.Name);

        var inside = thing;
        foreach (var attribute in element.Attributes())
        {
            if (attribute.Name.LocalName is "of" or "as" && used is not null) continue;
            try
            {
                SetAttribute(thing, main, used, attribute);
            }
            catch (FormatException mistake)
            {
                throw Wrong(attribute, $"{attribute.Name}: {mistake.Message}");
            }
        }
        if (used is not null && templates.ExposedBy(used).TryGetValue("content", out var slot))
            inside = Inner(thing, slot.Part) ?? throw Wrong(element, $"{used} has no place '{slot.Part}' for content.");
        foreach (var child in element.Elements())
        {
            if (char.IsUpper(child.Name.LocalName[0]) && !child.Name.LocalName.Contains('.')) inside.Add(ReadObject(child));
            else ReadFieldElement(thing, main, child);
        }
        return thing;
    }

    /// <summary>as="Heir Other": subclasses that take the places of their bases on the root of the used template.</summary>
    SceneObject CopyOf(string used, XElement element)
    {
        var source = Template(used, element);
        if (element.Attribute("as") is not { } names) return source.CopyAsleep();
        return Copier.Copy(source, [.. names.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Heir)]);

        Type Heir(string name) => TypeNames.Component(name) is { } heir && source.Components.Any(component => heir.IsSubclassOf(component.GetType()))
            ? heir
            : throw Wrong(names, $"{used} has nothing that a {name} could take the place of.");
    }

    string? UsedBy(string tag, XElement element)
    {
        if (tag == "Use") return (string?)element.Attribute("of") ?? throw Wrong(element, "Use needs of=\"template\".");
        if (tag == "Object" || TypeNames.Component(tag) is not null) return null;
        return templates.Find(Templates.Parts + tag) is null ? null : Templates.Parts + tag;
    }

    /// <summary>A template that is another one with changes exposes what that one does.</summary>
    void Inherit(string used)
    {
        foreach (var (name, door) in templates.ExposedBy(used)) Exposed[name] = door;
    }

    void SetAttribute(SceneObject thing, Component? main, string? used, XAttribute attribute)
    {
        var (name, text) = (attribute.Name.LocalName, attribute.Value);
        switch (name)
        {
            case "name": return;
            case "id":
                if (!places.TryAdd(text, thing)) throw Wrong(attribute, $"Two objects have the id '{text}'.");
                return;
            case "at": Place(thing, text); return;
            case "turn": thing.LocalRotation = (Rotation)Values.Read(typeof(Rotation), text); return;
            case "scale": thing.LocalScale = (System.Numerics.Vector2)Values.Read(typeof(System.Numerics.Vector2), text); return;
            case "active": thing.Active = (bool)Values.Read(typeof(bool), text); return;
            case "tag": thing.Tag = text; return;
            case "on": thing.Layer = Layers.Of(text); return;
            case "with":
                foreach (var type in text.Split(' ', StringSplitOptions.RemoveEmptyEntries)) ComponentOf(thing, type, attribute);
                return;
            case "expose": ReadExposed(attribute); return;
        }
        if (name.IndexOf('.') is var dot and > 0)
        {
            Set(ComponentOf(thing, name[..dot], attribute), name[(dot + 1)..], text, attribute);
            return;
        }
        if (used is not null && templates.ExposedBy(used).TryGetValue(name, out var door))
        {
            var inner = Inner(thing, door.Part) ?? throw Wrong(attribute, $"{used} has no part '{door.Part}'.");
            if (door.Member == "at") Place(inner, text);
            else if (door.Component == "") inner.Active = (bool)Values.Read(typeof(bool), text);
            else Set(Behind(door, ComponentOf(inner, door.Component, attribute), attribute), door.Member, text, attribute);
            return;
        }
        if ((main is null || Members.Find(main.GetType(), name) is null) && Companion(thing, name, attribute) is { } companion)
        {
            Set(companion, name, text, attribute);
            return;
        }
        if (used is not null && (main is null || Members.Find(main.GetType(), name) is null))
            throw Wrong(attribute, $"{used} exposes no '{name}', only {string.Join(", ", templates.ExposedBy(used).Keys)}.");
        Set(main ?? throw Wrong(attribute, $"A plain Object has no '{name}'."), name, text, attribute);
    }

    static void Place(SceneObject thing, string text) => thing.LocalPosition = (System.Numerics.Vector3)Values.Read(typeof(System.Numerics.Vector3), text);

    /// <summary>The first of the components behind "with" that has a member of this name.</summary>
    Component? Companion(SceneObject thing, string name, XAttribute attribute) =>
        ((string?)attribute.Parent!.Attribute("with") ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(type => ComponentOf(thing, type, attribute))
            .FirstOrDefault(component => Members.Find(component.GetType(), name) is not null);

    /// <summary>expose="title:heading.Label.key locked:lock.active content:field": name, then the part's name, component and member.</summary>
    void ReadExposed(XAttribute attribute)
    {
        foreach (var entry in attribute.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (entry.Split(':') is not [var name, var target]) throw Wrong(attribute, $"'{entry}' is not name:part.Component.member.");
            Exposed[name] = target.Split('.') switch
            {
                [var part, var component, var member] => new Exposed(part, component, member),
                [var part, var component, var list, var item, var member] => new Exposed(part, component, member, list, item),
                [var part, ("active" or "at") and var own] => new Exposed(part, "", own),
                [var part] when name == "content" => new Exposed(part, "", ""),
                _ => throw Wrong(attribute, $"'{target}' is not part.Component.member."),
            };
        }
    }

    object Behind(Exposed door, Component component, XAttribute attribute)
    {
        if (door.List == "") return component;
        var entries = MemberOf(component.GetType(), door.List, attribute).Get(component) as IList ?? Array.Empty<object>();
        return entries.Cast<object>().FirstOrDefault(entry => door.Entry.Equals(Members.Find(entry.GetType(), "name")?.Get(entry)))
            ?? throw Wrong(attribute, $"{door.List} has no entry '{door.Entry}'.");
    }

    static SceneObject? Inner(SceneObject thing, string name) => thing.Name == name || name == "root" ? thing : thing.Find(name);

    Component ComponentOf(SceneObject thing, string type, XObject place)
    {
        var wanted = TypeNames.Component(type);
        if (thing.Components.FirstOrDefault(component => wanted?.IsInstanceOfType(component) ?? false) is { } found) return found;
        if (thing.Components.FirstOrDefault(component => wanted?.IsSubclassOf(component.GetType()) ?? false) is { } plainer)
            throw Wrong(place, $"It has a {plainer.GetType().Name} already, and a {type} would be a second one.");
        return thing.Add(Make(type, place));
    }

    Component Make(string type, XObject place)
    {
        made.Add((Component)Activator.CreateInstance(TypeNames.Component(type) ?? throw Wrong(place,
            $"There is no component {type}{End(TypeNames.Components.Select(static known => known.Name).Concat(templates.PartNames), type)}"))!);
        return made[^1];
    }

    Member MemberOf(Type type, string name, XObject place)
    {
        if (Members.Find(type, name) is { } found) return found;
        var names = Members.Of(type).Select(static member => member.Name).ToList();
        throw Wrong(place, $"{type.Name} has no '{name}'" + End(names, name, $". It has {string.Join(", ", names)}."));
    }

    /// <summary>A complaint of a name ends with the one that was probably meant.</summary>
    static string End(IEnumerable<string> names, string name, string otherwise = ".") =>
        Spelling.Near(names, name) is { Length: > 0 } question ? question : otherwise;

    SourceError Wrong(XObject place, string message) =>
        new(path + ".xml", ((IXmlLineInfo)place).LineNumber, message);
}
