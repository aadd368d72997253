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
sealed class TemplateReader(Templates templates, string path)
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
            case "at": thing.LocalPosition = (System.Numerics.Vector3)Values.Read(typeof(System.Numerics.Vector3), text); return;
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
            if (door.Component == "") inner.Active = (bool)Values.Read(typeof(bool), text);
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
                [var part, "active"] => new Exposed(part, "", "active"),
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

    void ReadFieldElement(SceneObject thing, Component? main, XElement element)
    {
        var name = element.Name.LocalName;
        var dot = name.IndexOf('.');
        var owner = dot > 0 ? ComponentOf(thing, name[..dot], element)
            : main ?? throw Wrong(element, $"A plain Object has no '{name}'; objects begin with a capital letter.");
        var member = MemberOf(owner.GetType(), name[(dot + 1)..], element);
        ReadInto(element, member.Type, value => member.Set(owner, value));
    }

    /// <summary>A list's entries or a record's fields, written as elements.</summary>
    void ReadInto(XElement element, Type type, Action<object?> give)
    {
        if (Members.ElementType(type) is { } itemType)
        {
            var entries = element.Elements().ToArray();
            if (entries.Length == 0)
            {
                ReadList(type, itemType, element.Value, element, give);
                return;
            }
            var items = Array.CreateInstance(itemType, entries.Length);
            for (var i = 0; i < entries.Length; i++)
            {
                var place = i;
                ReadInto(entries[i], itemType, value => items.SetValue(value, place));
            }
            // The list is made when every reference in it is settled.
            later.Add(() => give(ToCollection(type, items)));
            return;
        }
        if (!element.HasElements && !element.HasAttributes)
        {
            Read(type, element.Value, element, give);
            return;
        }
        if (element.Name.LocalName is var actual && char.IsUpper(actual[0]) && !actual.Contains('.'))
            type = type.Assembly.GetTypes().FirstOrDefault(found => found.Name == actual && type.IsAssignableFrom(found))
                ?? throw Wrong(element, $"{actual} is no {type.Name}.");
        if (!Members.IsRecord(type)) throw Wrong(element, $"A {type.Name} cannot be written as an element.");
        var record = Activator.CreateInstance(type)!;
        foreach (var attribute in element.Attributes())
            Set(record, attribute.Name.LocalName, attribute.Value, attribute);
        foreach (var child in element.Elements())
        {
            var member = MemberOf(type, child.Name.LocalName, child);
            ReadInto(child, member.Type, value => member.Set(record, value));
        }
        if (type.IsValueType) later.Add(() => give(record));
        else give(record);
    }

    void Set(object owner, string name, string text, XObject place)
    {
        var member = MemberOf(owner.GetType(), name, place);
        if (member.IsTextKey && text.Length > 0 && templates.HasText is { } has && !has(text))
            throw Wrong(place, $"There is no text '{text}'.");
        Read(member.Type, text, place, value => member.Set(owner, value));
    }

    void Read(Type type, string text, XObject place, Action<object?> give)
    {
        try
        {
            if (Values.IsSimple(type)) give(Values.Read(type, text));
            else if (typeof(IAsset).IsAssignableFrom(type))
                give(text.Length == 0 ? null : templates.Assets.Find(type, text) ?? throw Wrong(place, $"There is no {type.Name} '{text}'."));
            else if (type == typeof(Signal)) later.Add(() => give(ReadSignal(text, place)));
            else if (Members.IsReference(type)) later.Add(() => give(Reference(type, text, place)));
            else if (Members.ElementType(type) is { } item) ReadList(type, item, text, place, give);
            else throw Wrong(place, $"A {type.Name} cannot be written as text.");
        }
        catch (FormatException mistake)
        {
            throw Wrong(place, mistake.Message);
        }
    }

    /// <summary>"1, 2, 3": commas part the entries, since names and points contain blanks.</summary>
    void ReadList(Type type, Type item, string text, XObject place, Action<object?> give)
    {
        var entries = text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        var items = Array.CreateInstance(item, entries.Length);
        for (var i = 0; i < entries.Length; i++)
        {
            var index = i;
            Read(item, entries[i], place, value => items.SetValue(value, index));
        }
        later.Add(() => give(ToCollection(type, items)));
    }

    static object ToCollection(Type type, Array items)
    {
        if (type.IsArray) return items;
        var list = (IList)Activator.CreateInstance(type)!;
        foreach (var item in items) list.Add(item);
        return list;
    }

    /// <summary>"#id" or "#id/child" is a part of this template, anything else another template.</summary>
    object? Reference(Type type, string text, XObject place)
    {
        if (text.Length == 0) return null;
        var thing = text[0] == '#' ? Place(text, place) : Template(text, place);
        if (type == typeof(SceneObject)) return thing;
        return thing.Components.FirstOrDefault(type.IsInstanceOfType) ?? throw Wrong(place, $"'{text}' carries no {type.Name}.");
    }

    SceneObject Place(string text, XObject place)
    {
        var cut = text.IndexOf('/');
        var id = cut < 0 ? text[1..] : text[1..cut];
        if (!places.TryGetValue(id, out var thing)) throw Wrong(place, $"No object has the id '{id}'.");
        return cut < 0 ? thing : thing.Find(text.AsSpan(cut + 1)) ?? throw Wrong(place, $"'{id}' has no part '{text[(cut + 1)..]}'.");
    }

    /// <summary>"#shop.Buy(3); #sounds.Play": methods of any component on those objects.</summary>
    Signal ReadSignal(string text, XObject place)
    {
        var signal = new Signal();
        foreach (var call in text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var open = call.IndexOf('(');
            var arguments = open < 0 ? [] : call[(open + 1)..].TrimEnd(')')
                .Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).ToList();
            var target = open < 0 ? call : call[..open];
            var dot = target.LastIndexOf('.');
            if (target[0] != '#' || dot < 0) throw Wrong(place, $"'{call}' is not #id.Method or #id.Method(1).");
            var thing = Place(target[..dot], place);
            var method = target[(dot + 1)..];
            var component = thing.Components.FirstOrDefault(found => SignalTarget.Resolve(found, method, arguments) is not null)
                ?? throw Wrong(place, $"Nothing on '{target[..dot]}' has a method {method} with {arguments.Count} argument(s).");
            signal.Targets.Add(new SignalTarget { Component = component, Method = method, Arguments = arguments });
        }
        return signal;
    }

    SceneObject Template(string name, XObject place) =>
        templates.Find(name) ?? throw Wrong(place, $"There is no template '{name}'.");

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
        made.Add((Component)Activator.CreateInstance(TypeNames.Component(type) ?? throw Wrong(place, $"There is no component {type}."))!);
        return made[^1];
    }

    Member MemberOf(Type type, string name, XObject place) => Members.Find(type, name)
        ?? throw Wrong(place, $"{type.Name} has no '{name}'. It has {string.Join(", ", Members.Of(type).Select(member => member.Name))}.");

    SourceError Wrong(XObject place, string message) =>
        new(path + ".xml", ((IXmlLineInfo)place).LineNumber, message);
}
