using System.Collections;
using System.Xml.Linq;

namespace Tavro.Engine;

/// <summary>What fields are given: values, lists, records, references and signals.</summary>
sealed partial class TemplateReader
{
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
        if (!places.TryGetValue(id, out var thing)) throw Wrong(place, $"No object has the id '{id}'{End(places.Keys, id)}");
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
        templates.Find(name) ?? throw Wrong(place, $"There is no template '{name}'{End(templates.All, name)}");
}
