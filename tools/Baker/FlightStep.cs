using System.Xml;
using System.Xml.Linq;
using Tavro.Engine;

namespace Tavro.Baker;

/// <summary>Writes nothing: it refuses a strip that would end, and be gone, while the thing that it shows still flies and hurts.</summary>
public sealed class FlightStep : IBakeStep
{
    const string Xml = ".xml", Parts = "templates/Parts", Things = "templates/Enemy/Things";

    /// <summary>The classes whose things fly until they meet something.</summary>
    static readonly HashSet<string> flying = ["ArrowController", "ItemRainDrop", "VatRoiRaTuEnemy"];

    public string Name => "flights";

    public int Version => 1;

    public IEnumerable<BakeJob> Plan(SourceFolder content)
    {
        var things = content.In(Things, Xml);
        if (things.Count > 0)
            yield return new BakeJob("things", [.. things, .. content.In(Parts, Xml), .. content.In("art/effects", ".svg")], _ =>
            {
                var mistakes = things.SelectMany(thing => MistakesIn(content, thing)).ToList();
                if (mistakes.Count > 0) throw new AggregateException(mistakes);
            });
    }

    static IEnumerable<SourceError> MistakesIn(SourceFolder content, string thing)
    {
        var root = Load(content, thing);
        if (!Flies(content, root)) yield break;
        var shown = root.Elements().Where(static part => part.Attribute("id")?.Value == "meshRender").Attributes("animation");
        foreach (var strip in root.Attributes("picture").Concat(shown))
            if ($"art/{strip.Value}.svg" is var drawing && content.Has(drawing) && Load(content, drawing).Attribute("data-loop")?.Value != "true")
                yield return new SourceError(thing, ((IXmlLineInfo)strip).LineNumber,
                    $"{strip.Value} ends while its thing still flies; its drawing needs data-loop=\"true\".");
    }

    /// <summary>Follows a template to what it is made of; none is made of so many that this would not do.</summary>
    static bool Flies(SourceFolder content, XElement root, int most = 9)
    {
        if (flying.Contains(root.Name.LocalName)) return true;
        var basis = root.Name.LocalName == "Use" ? $"templates/{root.Attribute("of")?.Value}{Xml}" : $"{Parts}/{root.Name.LocalName}{Xml}";
        return most > 0 && content.Has(basis) && Flies(content, Load(content, basis), most - 1);
    }

    static XElement Load(SourceFolder content, string file)
    {
        try
        {
            return XDocument.Load(content.FullPath(file), LoadOptions.SetLineInfo).Root!;
        }
        catch (XmlException mistake)
        {
            throw new SourceError(file, mistake.LineNumber, mistake.Message);
        }
    }
}
